namespace Pivran.Game.VADiz;

/// <summary>The big screen of the review, with the word and its picture.</summary>
public sealed class ReviewWordController : Component
{
    [Scene] Text word;
    [Scene] Image imageWord, backgroundReview;

    public void SetWord(string text) => word.Value = text;

    public void SetImageWord(Sprite? picture) => imageWord.Sprite = picture;

    public void FadeBackground(float alpha, float seconds) => Fade(backgroundReview, alpha, seconds);

    public void FadeImageWord(float alpha, float seconds) => Fade(imageWord, alpha, seconds);

    public void FadeWord(float alpha, float seconds) => Fade(word, alpha, seconds);

    static void Fade(Graphic part, float alpha, float seconds) => part.FadeTo(alpha, seconds).Eased(Ease.Linear);
}
