namespace Pivran.Game.IconFilling;

/// <summary>The dashed box in place of a word.</summary>
public sealed class BlankController : DropTarget
{
    [Scene] Image image;

    /// <summary>A stroke of paint that takes the place of the box, behind the picture.</summary>
    [Scene] Image paint;

    /// <summary>The blanks of a page take them in turn.</summary>
    [Scene] Color[] paintColors;

    /// <summary>The word that belongs here.</summary>
    public int IDAnswer { get; private set; }

    /// <summary>The index of the sentence in which it stands.</summary>
    public int Sentence { get; private set; }

    public void SetData(int idAnswer, int sentence)
    {
        IDAnswer = idAnswer;
        Sentence = sentence;
        IsUsed = false;
        paint.Owner.SetActive(false);
    }

    /// <summary>A filled blank stays unseen.</summary>
    public void SetColor(Color color)
    {
        if (!IsUsed) image.Color = color;
    }

    public void Fill(float fadeSeconds)
    {
        IsUsed = true;
        image.FadeTo(0, fadeSeconds);
        paint.Color = paintColors[Owner.SiblingIndex % paintColors.Length];
        paint.Owner.SetActive(true);
        paint.Owner.ScaleTo(1, fadeSeconds).From(new Vector2(0, 1));
    }
}
