/// <summary>Brings the egg game's title onto the screen and takes it away.</summary>
public sealed class LogoMovement : Component
{
    const float MOVE_IN = 1, MOVE_OUT = 0.5f;

    [Scene] SceneObject targetPointOutScreen, center;

    public void MoveLogoIn() => Owner.MoveTo(center.Position, MOVE_IN).Eased(Ease.OutCubic);

    public void MoveLogoOut() => Owner.MoveTo(targetPointOutScreen.Position, MOVE_OUT).Eased(Ease.OutBounce);
}
