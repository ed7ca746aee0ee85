namespace Pivran.Engine;

public sealed partial class RecycledList
{
    Tween? jump;

    public bool IsJumping => jump is { IsActive: true };

    /// <summary>
    /// Brings a point of a cell to a point of the viewport, as far as the list's ends allow.
    /// A jump that is replaced by another never calls back.
    /// </summary>
    /// <param name="viewportOffset">The point of the viewport, as a share of it from its leading edge.</param>
    /// <param name="cellOffset">The point of the cell, as a share of it from its leading edge.</param>
    /// <param name="seconds">0 jumps and calls back inside the call.</param>
    public void JumpTo(
        int index, float viewportOffset = 0, float cellOffset = 0,
        Ease ease = Ease.Linear, float seconds = 0, Action? done = null)
    {
        jump?.Kill();
        Area.StopMovement();
        Area.IsSteered = seconds > 0;
        if (seconds <= 0)
        {
            ScrollPosition = Goal();
            done?.Invoke();
            return;
        }

        var from = ScrollPosition;
        jump = Tweens.Number(0, 1, seconds, share => ScrollPosition = float.Lerp(from, Goal(), share))
            .Eased(ease)
            .For(this)
            .OnComplete(done)
            .OnEnd(() => Area.IsSteered = IsJumping);

        // Asked anew in each frame, since a page may be appended on the way.
        float Goal() =>
            Math.Clamp(StartOf(index) + cellOffset * CellAt(index).Size - viewportOffset * ViewportSize, 0, ScrollSize);
    }
}
