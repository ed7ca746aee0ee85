namespace Pivran.Game.NumberChallenge;

/// <summary>Turns by as much as it has travelled.</summary>
public sealed class RollingWheel : Component
{
    protected override void OnLateFrame() =>
        Owner.Rotation = -float.RadiansToDegrees(Owner.Position.X / (Owner.Width * Owner.WorldScale.X / 2));
}
