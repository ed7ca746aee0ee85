namespace Pivran.Game.BuildTheBridge;

/// <summary>Casie's ways: to the gap, over the bridge and out.</summary>
public sealed class RezodaSystem : RezodaManager
{
    const float TIME_MOVE_TO_START = 1, StepOnSeconds = 0.25f, CrossingSeconds = 2, CrossingPace = 1.5f, RunOutSeconds = 2;

    [Scene] SceneObject leftStartPosion, leftEndPosion, rightEndPosion;

    public Task MoveToStart(CancellationToken cancel)
    {
        skeletonGraphic.Play("run", loop: true);
        return MoveTo(leftEndPosion.Position, TIME_MOVE_TO_START).Await(cancel);
    }

    /// <param name="curve">Her world position for each share of the way.</param>
    public async Task CrossTheBridge(Func<float, Vector2> curve, CancellationToken cancel)
    {
        skeletonGraphic.Play("chuyenchay");
        skeletonGraphic.Queue("run", loop: true);
        await MoveTo(curve(0), StepOnSeconds).Await(cancel);
        skeletonGraphic.TimeScale = CrossingPace;
        await Tweens.Number(0, 1, CrossingSeconds, share => Owner.Position = curve(share))
            .Eased(Ease.Linear).For(Owner).Await(cancel);
        skeletonGraphic.TimeScale = 1;
    }

    /// <summary>Afterwards she waits on the left for the next word.</summary>
    public void MoveToOut() =>
        MoveTo(rightEndPosion.Position, RunOutSeconds).OnComplete(() => Owner.Position = leftStartPosion.Position);

    Tween MoveTo(Vector2 position, float seconds)
    {
        Owner.KillTweens();
        return Owner.MoveTo(position, seconds);
    }
}
