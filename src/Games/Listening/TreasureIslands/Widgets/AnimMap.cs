namespace Pivran.Game.ZodaroviRizu;

public sealed class AnimMap : Component
{
    [Scene] SkeletonGraphic animMap;

    /// <summary>Shows the animation's first picture.</summary>
    public void HoldAtStart(string animation)
    {
        animMap.TimeScale = 0;
        animMap.Play(animation);
        animMap.ApplyNow();
    }

    public Task Play(string animation, CancellationToken cancel)
    {
        animMap.TimeScale = 1;
        return animMap.Perform(animation, cancel);
    }

    /// <summary>Tells of the animation's events, and ends with the one of that name while the animation goes on.</summary>
    public Task PlayUntil(string animation, string lastEvent, Action<string>? onEvent, CancellationToken cancel)
    {
        var isReached = false;
        animMap.TimeScale = 1;
        animMap.Play(animation)!.Event += (_, happening) =>
        {
            onEvent?.Invoke(happening.Name);
            isReached |= happening.Name == lastEvent;
        };
        animMap.ApplyNow();
        return Wait.Until(() => isReached, cancel);
    }
}
