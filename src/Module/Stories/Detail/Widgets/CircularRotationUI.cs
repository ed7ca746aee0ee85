namespace Pivran.Manager.Story.Shared;

/// <summary>Spins its object for as long as it is shown.</summary>
public sealed class CircularRotationUI : Component
{
    [Scene] float degreesPerSecond = 90;
    [Scene] bool clockwise = true;

    Tween? rotationTween;

    public void StartRotation()
    {
        StopRotation();
        rotationTween = Owner.RotateTo(Owner.Rotation + (clockwise ? -360 : 360), 360 / degreesPerSecond)
            .Eased(Ease.Linear).Looped(Tween.Forever, LoopMode.AddOn);
    }

    public void StopRotation() => rotationTween?.Kill();

    protected override void OnEnable() => StartRotation();

    protected override void OnDisable() => StopRotation();
}
