namespace Pivran.Game.ZaradorIvovez;

/// <summary>The title's way across the screen.</summary>
public sealed class IntroNameGameController : Component
{
    [Scene] SceneObject banner, transformStart, transformCenter, transformEnd;

    public Vector2 GettransformCenter() => transformCenter.Position;

    public Vector2 GettransformEnd() => transformEnd.Position;

    public Tween Move(Vector2 target, float seconds) => banner.MoveTo(target, seconds).Eased(Ease.InOutCubic);

    protected override void OnStart() => banner.Position = transformStart.Position;
}
