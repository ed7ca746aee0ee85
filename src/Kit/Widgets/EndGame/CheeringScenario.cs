/*
 * Plays one celebration: Play calls Begin, where a subclass can start its animations, then awaits
 * the cheer and reports completion. The token source is made by the first play and shared by later
 * ones until the object is hidden or destroyed, which cancels them together.
 */
namespace PivranBase.EndGame;

using Pivran.Game.Helper;

/// <summary>A scenario that lasts exactly as long as its cheer. Animations run alongside and are never waited for.</summary>
public abstract class CheeringScenario : EndGameScenarioHandler
{
    [Scene] AudioClip? fxYeah;

    CancellationTokenSource? cancellationTokenSource;

    protected virtual string LogName => GetType().Name;

    public override void PlayAnimation(Action? onStart, Action? onComplete) => Play(onStart, onComplete).Forget();

    public override void SetActive(bool isActive)
    {
        // Hiding ends the wait for the cheer, so Play moves on to onComplete. Showing does not
        // disturb a play under way.
        if (!isActive) CancelAndDisposeCancellationTokenSource();
        Owner.SetActive(isActive);
    }

    protected override void OnDestroy() => CancelAndDisposeCancellationTokenSource();

    /// <summary>What happens before the cheer.</summary>
    protected virtual void Begin(Action? onStart) => onStart?.Invoke();

    /// <param name="fields">The names of both, for the warning when one is missing.</param>
    protected void Animate(SkeletonGraphic? skeleton, AnimationReference? animation, string fields)
    {
        if (skeleton.IsMissing() || animation is null) DebugPivran.LogWarning(() => $"{LogName}: {fields} is null.");
        else skeleton.Play(animation);
    }

    async Task Play(Action? onStart, Action? onComplete)
    {
        var playback = (cancellationTokenSource ??= new()).Token;
        try
        {
            Begin(onStart);
            await PlayAudioHelper.PlayAudio(fxYeah, playback);
        }
        catch (OperationCanceledException)
        {
            DebugPivran.Log(() => $"{LogName}: PlayAnimation was canceled.");
        }
        catch (Exception failure)
        {
            DebugPivran.Log(() => $"{LogName}: Error during PlayAnimation: {failure.Message}\n{failure.StackTrace}");
        }
        // Stands after the try, so a finished, a cancelled and a failed cheer all get here, as
        // does an exception from Begin or onStart.
        onComplete?.Invoke();
    }

    void CancelAndDisposeCancellationTokenSource()
    {
        using var source = cancellationTokenSource;
        // Cleared before Cancel, which can run waiting code at once: a play started from there
        // gets a new source, not the one about to be disposed.
        cancellationTokenSource = null;
        source?.Cancel();
    }
}
