/// <summary>A button that is unseen between turns and fades in with the next: a speaker that says the question again.</summary>
public abstract class FadingButton : GameButton
{
    public void DOFade(float value, float duration) => Owner.Require<CanvasGroup>().FadeTo(value, duration);

    public void FadeOut() => Owner.Require<CanvasGroup>().Alpha = 0;
}
