namespace Pivran.Game.ZaradorIvovez;

/// <summary>The title's way across the screen.</summary>
public sealed class IntroNameGameController : Component
{
    [Scene] SceneObject banner, transformStart, transformCenter, transformEnd;

    public Tween MoveIn(float seconds)
    {
        banner.Position = transformStart.Position;
        return Move(transformCenter, seconds);
    }

    public Tween MoveOut(float seconds) => Move(transformEnd, seconds).OnComplete(() => banner.SetActive(false));

    Tween Move(SceneObject to, float seconds) => banner.MoveTo(to.Position, seconds).Eased(Ease.InOutCubic);
}
