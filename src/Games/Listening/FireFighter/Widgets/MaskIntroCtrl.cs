namespace Pivran.Game.FireFighter;

/// <summary>The station door that covers the screen between turns. At first it carries the game's name.</summary>
public sealed class MaskIntroCtrl : Component
{
    const float TIME_FADE = 0.5f;

    [Scene] Image imgMask;
    [Scene] SceneObject logo;

    public Task FadeInMask(CancellationToken cancel)
    {
        Owner.SetActive(true);
        return imgMask.FadeTo(1, TIME_FADE).Eased(Ease.Linear).Await(cancel);
    }

    public async Task FadeOutMask(CancellationToken cancel)
    {
        logo.SetActive(false);
        await imgMask.FadeTo(0, TIME_FADE).Eased(Ease.Linear).Await(cancel);
        Owner.SetActive(false);
    }
}
