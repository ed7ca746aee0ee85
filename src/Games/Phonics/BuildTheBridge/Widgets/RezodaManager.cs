/*
 * Turns Casie's actions into animations on one skeleton. The methods that return a task let the
 * caller wait for the movement, while the others start it and return at once. RezodaSystem builds
 * on this class and moves her about with the same skeleton.
 */
namespace Pivran.Game.BuildTheBridge;

/// <summary>What Casie the explorer does on the spot.</summary>
public abstract class RezodaManager : Component
{
    [Scene] protected SkeletonGraphic skeletonGraphic;

    public async Task Halt(CancellationToken cancel)
    {
        await skeletonGraphic.Perform("chuyendung", cancel);
        await skeletonGraphic.Perform("idle", cancel);
    }

    public Task LookAtBridge(CancellationToken cancel) => skeletonGraphic.Perform("chonsai", cancel);

    public async Task TakeOutBinoculars(CancellationToken cancel)
    {
        await skeletonGraphic.Perform("layongnhom", cancel);
        // She holds them in a loop until PlayAnimationFromTakeBinocularsToIdle or another
        // animation takes over.
        skeletonGraphic.Play("layongnhomIdle", loop: true);
    }

    public void PlayAnimationFromTakeBinocularsToIdle() => skeletonGraphic.Act("catongnhom");

    public void PlayAnimationIdle() => skeletonGraphic.Act("idle");

    public void PlayAnimationChosenWrong() => skeletonGraphic.Act("chonsai");

    public void PlayAnimationCrossTheBridge()
    {
        skeletonGraphic.Play("chuyenchay");
        // Queued, because a second Play would cut off the change into the run.
        skeletonGraphic.Queue("run", loop: true);
    }

    public void SetAnimationTimeScale(float pace) => skeletonGraphic.TimeScale = pace;

    /// <summary>Tells how long her joy lasts.</summary>
    public float PlayAnimationChosenCorrect()
    {
        skeletonGraphic.Act("chondung");
        // The joy is not awaited here, so the caller has to time its next step by these seconds.
        return skeletonGraphic.DurationOf("chondung");
    }
}
