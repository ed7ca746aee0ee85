namespace Pivran.Game.CactusJumble;

public sealed class LogoCtrl : Component
{
    const float TIME_FADE_OUT = 0.5f;

    [Scene] TitleCard iconLogo;

    public Tween FadeOutLogo() => iconLogo.FadeTo(0, TIME_FADE_OUT).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(false));
}
