namespace Pivran.Game.VADiz;

/// <summary>The big screen of the review, with the word and its picture.</summary>
public sealed class ReviewWordController : Component
{
    [Scene] Text word;
    [Scene] Image imageWord, backgroundReview;

    public void SetWord(string text, Sprite? picture)
    {
        word.Value = text;
        imageWord.Sprite = picture;
    }

    public void FadeBackground(float alpha, float seconds) => backgroundReview.FadeTo(alpha, seconds).Eased(Ease.Linear);

    /// <summary>Text and picture.</summary>
    public void FadeWord(float alpha, float seconds)
    {
        word.FadeTo(alpha, seconds).Eased(Ease.Linear);
        imageWord.FadeTo(alpha, seconds).Eased(Ease.Linear);
    }
}
