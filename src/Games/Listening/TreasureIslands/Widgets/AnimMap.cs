namespace Pivran.Game.ZodaroviRizu;

public sealed class AnimMap : Component
{
    /// <summary>The event with which the map makes way for the island.</summary>
    const string Transition = "bong bong transition";

    [Scene] SkeletonGraphic animMap;
    [Scene] AnimationReference open, round2, round3, roundEnd;

    public Task AnimMapOpen(Action<string> onEvent, CancellationToken cancel) => StartAnimMap(open, cancel, onEvent);

    public Task AnimMapRound2(CancellationToken cancel) => StartAnimMap(round2, cancel);

    public Task AnimMapRound3(CancellationToken cancel) => StartAnimMap(round3, cancel);

    public Task AnimMapRoundEnd(CancellationToken cancel) => StartAnimMap(roundEnd, cancel);

    /// <summary>Plays once, and ends with the transition; an animation without one ends with its last picture.</summary>
    Task StartAnimMap(AnimationReference animation, CancellationToken cancel, Action<string>? onEvent = null)
    {
        animMap.TimeScale = 1;
        if (animMap.Play(animation) is not { } playing) return Task.CompletedTask;
        var isOver = false;
        playing.Completed += _ => isOver = true;
        playing.Event += (_, happening) =>
        {
            onEvent?.Invoke(happening.Name);
            isOver |= happening.Name == Transition;
        };
        animMap.ApplyNow();
        return Wait.Until(() => isOver, cancel);
    }
}
