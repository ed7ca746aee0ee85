namespace Pivran.Game.BuildTheBridge;

/// <param name="Index">Which phonic of the word the letter belongs to.</param>
public sealed record UnderlineData(string Text, int Index);

[Requires(typeof(CanvasGroup))]
public sealed class UnderlineManager : LetterSlot
{
    const float FadeSeconds = 0.25f;

    public int Index { get; private set; }

    /// <summary>Leaves the slot unseen.</summary>
    public void SetData(UnderlineData data)
    {
        Index = data.Index;
        Letter.Value = data.Text;
        Letter.Alpha = Owner.Require<CanvasGroup>().Alpha = 0;
    }

    public void Appear() => Owner.Require<CanvasGroup>().FadeTo(1, FadeSeconds);

    /// <summary>The letter takes the place of its line.</summary>
    public void AppearText()
    {
        Letter.FadeTo(1, FadeSeconds);
        Underline.FadeTo(0, FadeSeconds);
    }
}
