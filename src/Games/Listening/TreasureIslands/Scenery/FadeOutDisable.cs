namespace Pivran.Game.ZodaroviRizu;

public sealed class FadeOutDisable : Component
{
    [Scene] Image image;
    [Scene] float fadeDuration = 1.5f;

    public void Fade()
    {
        image.KillTweens();
        image.FadeTo(0, fadeDuration).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(false));
    }
}
