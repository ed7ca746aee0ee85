namespace Pivran.Game.BuildTheBridge;

/// <summary>Casie's ways: to the gap, onto the bridge and out.</summary>
public sealed class RezodaSystem : RezodaManager
{
    const float TIME_MOVE_TO_START = 1, RunOutSeconds = 2;

    [Scene] SceneObject leftStartPosion, leftEndPosion, rightEndPosion;

    public Task MoveToStart(CancellationToken cancel)
    {
        skeletonGraphic.Play("run", loop: true);
        return MoveTo(leftEndPosion.Position, TIME_MOVE_TO_START).Await(cancel);
    }

    /// <summary>Afterwards she waits on the left for the next word.</summary>
    public void MoveToOut() =>
        MoveTo(rightEndPosion.Position, RunOutSeconds).OnComplete(() => Owner.Position = leftStartPosion.Position);

    public Tween MoveTo(Vector2 position, float seconds)
    {
        Owner.KillTweens();
        return Owner.MoveTo(position, seconds);
    }
}
