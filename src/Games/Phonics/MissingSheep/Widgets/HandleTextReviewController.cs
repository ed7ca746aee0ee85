namespace Pivran.Game.RadoriruZeder;

/// <summary>The layer of the review: a cover over the pasture, and the written word.</summary>
public sealed class HandleTextReviewController : Component
{
    const float CoverAlpha = 0.9f, QuickSeconds = 0.2f;

    [Scene] Text textReview;
    [Scene] Color color;
    [Scene] CanvasGroup backgroundCover;

    public SceneObject Word => textReview.Owner;

    /// <summary>The cover fades in, and goes at once.</summary>
    public void SetActiveBackgroundCover(bool isActive)
    {
        backgroundCover.Owner.SetActive(isActive);
        if (!isActive) return;
        backgroundCover.KillTweens();
        backgroundCover.Alpha = 0;
        FadeBackgroundCover(CoverAlpha, QuickSeconds);
    }

    public void FadeBackgroundCover(float alpha, float seconds) => backgroundCover.FadeTo(alpha, seconds).Eased(Ease.Linear);

    /// <summary>Shows the word, and lights each phonic while it sounds.</summary>
    public Task HandleHighLightText(ReviewData word, CancellationToken cancel)
    {
        Word.Scale = Vector2.One;
        Word.SetActive(true);
        return new WordSounds(word.TextReview, word.ListDataReview)
            .Read(textReview, color, word.ListAudioLetter, word.AudioWord, cancel);
    }

    public void ShrinkWord() => Word.ScaleTo(0, QuickSeconds).Eased(Ease.Linear).OnComplete(() => Word.SetActive(false));
}
