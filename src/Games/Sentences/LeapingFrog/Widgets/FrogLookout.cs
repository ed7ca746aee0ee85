namespace Pivran.Game.LeapingFrog;

/// <summary>A bubble at the left edge that shows the frog while a long sentence has scrolled its island out of view.</summary>
public sealed class FrogLookout : Component
{
    const float SlideSeconds = 0.3f;

    [Scene] SceneObject frog;
    [Scene] Vector2 shown;

    Vector2 hidden;
    bool isShown;

    protected override void OnWake() => hidden = Owner.LocalPosition;

    protected override void OnLateFrame()
    {
        var isFrogAway = frog.Position.X < Screen.WorldRect.Left;
        if (isFrogAway == isShown) return;
        isShown = isFrogAway;
        Owner.KillTweens();
        Owner.MoveLocalTo(isShown ? shown : hidden, SlideSeconds);
    }
}
