/*
 * Starts skeleton animations in three ways that differ in waiting and in how problems are
 * reported. PlayAnimation returns at once and turns a problem into null, PlayAnimationAsync throws
 * and can wait for the end, and PlayAnimationSequenceAsync awaits the latter for each item. The
 * class keeps no state: whatever is playing, and its speed, belongs to the skeleton.
 */
namespace Pivran.Game.Helper;

/// <summary>Starts animations on a skeleton and awaits them. Nothing here ever stops, clears or rewinds one.</summary>
public static class SpineAnimationHelper
{
    /// <summary>Never fails: a problem is logged and gives null.</summary>
    public static TrackEntry? PlayAnimation(SkeletonGraphic? skeletonGraphic,
        AnimationReference? animationRef, bool loop, int trackIndex = 0)
    {
        if (skeletonGraphic.IsMissing() || animationRef is null)
        {
            // When both are missing, only the skeleton is named.
            var missing = skeletonGraphic.IsMissing() ? nameof(skeletonGraphic) : nameof(animationRef);
            Log.Error($"SpineAnimationHelper.PlayAnimation: {missing} is null.");
            return null;
        }
        if (!Resolves(skeletonGraphic, animationRef)) return null;

        try
        {
            return skeletonGraphic.State.SetAnimation(trackIndex, animationRef, loop);
        }
        catch (Exception failure)
        {
            LogFailure(animationRef, failure);
            return null;
        }
    }

    /// <summary>
    /// Ends when the animation has; for a loop, at once. Ends as cancelled when the animation is replaced or the token fires.
    /// A hidden skeleton does not move, so only the token ends the wait for it.
    /// </summary>
    public static async Task<TrackEntry> PlayAnimationAsync(SkeletonGraphic? skeletonGraphic, AnimationReference? animationRef,
        bool loop = false, int trackIndex = 0, CancellationToken cancellationToken = default)
    {
        // In an async method these exceptions arrive through the returned task, so a caller that
        // does not await it will not see them.
        if (skeletonGraphic.IsMissing()) throw new ArgumentNullException(nameof(skeletonGraphic));
        ArgumentNullException.ThrowIfNull(animationRef);
        if (!Resolves(skeletonGraphic, animationRef))
            throw new InvalidOperationException($"'{animationRef}' does not contain a valid animation.");
        // Asked before SetAnimation, so a call that is already cancelled leaves the current
        // animation playing.
        cancellationToken.ThrowIfCancellationRequested();

        // Declared outside the try so that the wait can stay outside too: a cancelled wait is then
        // not logged as an error in setting the animation.
        TrackEntry entry;
        try
        {
            entry = skeletonGraphic.State.SetAnimation(trackIndex, animationRef, loop)!;
        }
        catch (Exception failure)
        {
            LogFailure(animationRef, failure);
            throw;
        }
        // With loop set, the entry is returned as soon as the animation starts, and a later
        // cancellation has no effect here.
        if (!loop) await entry.UntilCompleted(cancellationToken);
        return entry;
    }

    /// <summary>Plays the animations one after another. The speed stays on the skeleton afterwards.</summary>
    public static async Task PlayAnimationSequenceAsync(SkeletonGraphic? skeletonGraphic,
        IReadOnlyList<AnimationReference?>? animationSequence, float speed = 1, int trackIndex = 0,
        CancellationToken cancellationToken = default)
    {
        const string Tag = "SpineAnimationHelper.PlayAnimationSequenceAsync";

        if (skeletonGraphic.IsMissing()) throw new ArgumentNullException(nameof(skeletonGraphic));
        ArgumentNullException.ThrowIfNull(animationSequence);
        cancellationToken.ThrowIfCancellationRequested();
        // An empty sequence ends normally and leaves the skeleton's speed as it was.
        if (animationSequence.Count == 0)
        {
            DebugPivran.Log(() => $"{Tag}: animationSequence is empty.");
            return;
        }

        foreach (var animation in animationSequence)
        {
            // Needed in each round, because a skipped animation has no wait that would notice the
            // cancellation.
            cancellationToken.ThrowIfCancellationRequested();
            // A gap does not end the sequence: A, missing, B plays A and then B. If all are
            // missing, the method still completes normally and the speed is not touched.
            if (!skeletonGraphic.HasAnimation(animation))
            {
                DebugPivran.LogWarning(() =>
                    $"{Tag}: Skipping a missing animation in the sequence of '{skeletonGraphic.Owner.Name}'.");
                continue;
            }

            DebugPivran.Log(() => $"SpineAnimationHelper: Playing '{animation}' in sequence...");
            // Set before each animation, so a speed changed elsewhere during one item does not
            // carry over to the next. At speed 2, a one-second animation takes half a second.
            skeletonGraphic.TimeScale = speed;
            try
            {
                // The wait keeps the order. The items share one track, so starting the next
                // without it would replace this one.
                await PlayAnimationAsync(skeletonGraphic, animation, loop: false, trackIndex, cancellationToken);
            }
            catch (OperationCanceledException)
            {
                // Also reached when other code replaces the animation on this track, even if the
                // token never fired. The remaining items are then not played.
                DebugPivran.LogWarning(() => $"{Tag}: Sequence canceled while playing '{animation}'.");
                throw;
            }
            catch (Exception failure)
            {
                DebugPivran.LogError(() =>
                    $"{Tag}: Error playing animation '{animation}' in sequence: {failure.Message}. Stopping sequence.");
                // Passed on after logging, so the caller can tell a broken sequence from a
                // finished one.
                throw;
            }
        }
        // Skipped items do not prevent this message.
        Log.Info($"{Tag}: Entire sequence completed.");
    }

    /// <summary>
    /// Logs the problem itself, leaving the callers only to choose between null and an exception.
    /// </summary>
    static bool Resolves(SkeletonGraphic skeleton, AnimationReference animation)
    {
        if (skeleton.HasAnimation(animation)) return true;
        Log.Error($"SpineAnimationHelper: '{animation}' has no valid animation assigned on '{skeleton.Owner.Name}'.");
        return false;
    }

    static void LogFailure(AnimationReference animation, Exception failure) =>
        Log.Error($"SpineAnimationHelper: Error setting animation '{animation}': {failure.Message}");
}
