namespace Pivran.Game.IconFilling;

/// <summary>The dashed box in place of a word.</summary>
public sealed class BlankController : DropTarget
{
    [Scene] Image image;

    /// <summary>The word that belongs here.</summary>
    public int IDAnswer { get; private set; }

    /// <summary>The index of the sentence in which it stands.</summary>
    public int Sentence { get; private set; }

    public void SetData(int idAnswer, int sentence)
    {
        IDAnswer = idAnswer;
        Sentence = sentence;
        IsUsed = false;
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
    }
}
