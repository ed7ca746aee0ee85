using Newtonsoft.Json;

namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// Plays the states of a mascot's JSON on one of his views: <see cref="LoadAnimationData"/>, <see cref="Initialize"/>, then any
/// transitions. Its own object must stay active, so it does not lie on a view.
/// </summary>
public sealed class ZurActivityAnimator : Component
{
    static readonly TaggedLog log = new("[ZurActivityAnimator]");

    readonly Stack<InterruptibleLoopState> interruptibleLoopStack = [];
    Dictionary<ZurAnimationState, AnimationStateData> stateCache = [];
    Action? pendingTransitionCompleteCallback;

    /// <summary>Counts the stops. A routine that is stopped by its own callback would otherwise play one more step.</summary>
    int generation;

    /// <summary>The view that is played.</summary>
    [Scene] public ZurController? ZurController { get; private set; }

    public bool IsVisible => ZurController is { Owner.ActiveSelf: true };

    /// <summary>Ends with the first element of a sequence.</summary>
    public bool IsTransitioning { get; private set; }

    public void Setup(ZurController controller) => ZurController = controller;

    /// <summary>Replaces the states; what is playing goes on. A bad file leaves none.</summary>
    public void LoadAnimationData(TextAsset? json)
    {
        stateCache = [];
        try
        {
            if (json is null) log.Error("Animation data is null.");
            else stateCache = ZurAnimationDataAdapter.Adapt(JsonConvert.DeserializeObject<RawZurAnimationData>(json.Text));
        }
        catch (JsonException failure)
        {
            log.Error($"JSON parsing error: {failure.Message}");
        }
        catch (Exception failure)
        {
            log.Error($"Failed to load or adapt animation data: {failure.Message}\n{failure.StackTrace}");
        }
    }

    /// <summary>Shows the view in that state.</summary>
    public void Initialize(ZurAnimationState initialState, Action? onComplete = null)
    {
        if (ZurController is null) return;
        SetVisible(true);
        TransitionToState(initialState, onComplete);
    }

    /// <summary>The callback of the state before is dropped. A state that the JSON lacks is complete at once.</summary>
    public void TransitionToState(ZurAnimationState newState, Action? onComplete = null)
    {
        if (!stateCache.TryGetValue(newState, out var state))
        {
            log.Warning($"State '{newState}' not found in cache.");
            onComplete?.Invoke();
            TakePendingCallback()?.Invoke();
            return;
        }

        ZurController!.ApplyTransform(state.Transforms);
        var waiting = TakePendingCallback();
        interruptibleLoopStack.Clear();
        Run(state.Animation, onComplete);
        waiting?.Invoke();
    }

    /// <summary>Plays the ending of the innermost loop that has one. Without such a loop it only calls back.</summary>
    public void StopCurrentLoop(Action? onComplete = null)
    {
        if (interruptibleLoopStack.TryPop(out var loop)) Run(loop.EndBehavior, onComplete);
        else onComplete?.Invoke();
    }

    /// <summary>Hiding ends all playing, and only <see cref="WaitForTransitionComplete"/> calls back.</summary>
    public void SetVisible(bool visible)
    {
        if (ZurController is null) return;
        ZurController.SetVisible(visible);
        if (visible) return;

        StopPlaying();
        ZurController.AnimationState.ClearTrack(0);
        interruptibleLoopStack.Clear();
        TakePendingCallback()?.Invoke();
    }

    /// <summary>Only the last one who asks is called back.</summary>
    public void WaitForTransitionComplete(Action callback)
    {
        if (IsTransitioning) pendingTransitionCompleteCallback = callback;
        else callback();
    }

    Action? TakePendingCallback()
    {
        var callback = pendingTransitionCompleteCallback;
        pendingTransitionCompleteCallback = null;
        return callback;
    }

    void StopPlaying()
    {
        generation++;
        StopAllRoutines();
        IsTransitioning = false;
    }

    void Run(AnimationAction? action, Action? onComplete)
    {
        StopPlaying();
        IsTransitioning = true;
        StartRoutine(RunAnimationAction(action, onComplete));
    }

    IEnumerator<Yield> RunAnimationAction(AnimationAction? action, Action? onComplete)
    {
        var mine = generation;
        if (action is not null) yield return Yield.For(action.Type == PlaybackType.PlayOnce ? PlayOnce(action) : Repeat(action));
        if (generation != mine) yield break;

        IsTransitioning = false;
        onComplete?.Invoke();
        TakePendingCallback()?.Invoke();
    }

    IEnumerator<Yield> PlayOnce(AnimationAction action)
    {
        if (action.Sequence is { Count: > 0 } elements)
        {
            var mine = generation;
            foreach (var element in elements.TakeWhile(_ => generation == mine))
                yield return Yield.For(RunAnimationAction(element, onComplete: null));
        }
        else if (!string.IsNullOrEmpty(action.Playback))
        {
            var skeleton = ZurController!.SkeletonGraphic;
            skeleton.Reinitialize();
            if (skeleton.Play(action.Playback) is { } entry) yield return new WaitForSpineAnimationComplete(entry).Wait;
        }
    }

    IEnumerator<Yield> Repeat(AnimationAction action)
    {
        var mine = generation;
        var loop = action.LoopEndBehavior is { } ending ? new InterruptibleLoopState(ending) : null;
        if (loop is not null) interruptibleLoopStack.Push(loop);

        for (var round = 0; generation == mine && (action.Type == PlaybackType.Loop || round < action.RepeatCount); round++)
        {
            var began = Clock.Time;
            yield return Yield.For(PlayOnce(action));

            // A round that plays nothing must not hang the frame.
            if (Clock.Time == began) yield return Yield.Frame;
        }

        if (interruptibleLoopStack.TryPeek(out var innermost) && ReferenceEquals(innermost, loop)) interruptibleLoopStack.Pop();
    }

    sealed record InterruptibleLoopState(AnimationAction EndBehavior);
}
