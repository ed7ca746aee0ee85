namespace Pivran.Manager.Story.Shared;

/// <summary>A strip with the sentence that the child has just read, each word in the colour of its score.</summary>
public sealed class ScoredSentence : Component
{
    const float FadeSeconds = 0.2f;

    [Scene] CanvasGroup canvasGroup;
    [Scene] Text words;

    /// <summary>Around the words, left and right together.</summary>
    [Scene] float margin;

    [Scene] float largestWidth;

    public void Show(string colouredText)
    {
        words.Value = colouredText;
        Owner.Width = MathF.Min(words.PreferredWidth + margin, largestWidth);
        FadeTo(1);
    }

    public void Hide() => FadeTo(0);

    void FadeTo(float alpha)
    {
        canvasGroup.KillTweens();
        canvasGroup.FadeTo(alpha, FadeSeconds);
    }
}
