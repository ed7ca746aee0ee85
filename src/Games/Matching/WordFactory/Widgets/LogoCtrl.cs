namespace Pivran.Game.WordFactory;

public sealed class LogoCtrl : Component
{
    const float TIME_FADE_OUT = 0.7f;

    [Scene] TitleCard imgLogo;

    public Task FadeOutLogo(CancellationToken cancel) => imgLogo.FadeTo(0, TIME_FADE_OUT).Eased(Ease.Linear).Await(cancel);
}
