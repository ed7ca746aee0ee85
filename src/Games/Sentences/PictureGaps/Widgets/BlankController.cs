namespace Pivran.Game.IconFilling;

/// <summary>The dashed box in place of a word.</summary>
public sealed class BlankController : DropTarget
{
    /// <summary>How much less the picture may shrink than the letters, whose gap it must not leave.</summary>
    const float PictureReserve = 1.5f;

    [Scene] Image image;

    /// <summary>A stroke of paint that takes the place of the box, behind the picture.</summary>
    [Scene] Image paint;

    /// <summary>The blanks of a page take them in turn.</summary>
    [Scene] Color[] paintColors;

    Vector2 fullSize;

    /// <summary>Of the picture that comes to lie here.</summary>
    public float PictureScale { get; private set; }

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

    /// <summary>Makes it as wide as its gap, and as high as its line and its picture allow.</summary>
    public void Fit(float letterScale, float lineScale)
    {
        PictureScale = Math.Min(lineScale, PictureReserve * letterScale);
        Owner.Size = fullSize * new Vector2(letterScale, PictureScale);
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

    protected override void OnWake() => fullSize = Owner.Size;
}
