using Pivran.Game.Helper;
using Pivran.Support;
using Pivran.Support.NativeBridge;

namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// The waits of one run of an activity. They all end as cancelled when it ends, and while it is paused no sound and no
/// movement of the mascot begins.
/// </summary>
public sealed class ActivityVisit
{
    readonly ZurActivityAnimator zur;
    readonly CancellationTokenSource pageLifecycleCts = new();

    public ActivityVisit(ZurActivityAnimator zur)
    {
        this.zur = zur;
        Token = pageLifecycleCts.Token;
    }

    public CancellationToken Token { get; }
    public bool IsPaused { get; set; }

    /// <summary>How Zur waits in this activity.</summary>
    public ZurAnimationState Waiting { get; init; } = ZurAnimationState.Idle;

    /// <summary>How he talks in it.</summary>
    public ZurAnimationState Talking { get; init; } = ZurAnimationState.Play;

    /// <summary>Paused, or behind a popup or another window.</summary>
    public bool IsHeld => IsPaused || AppVisibilityState.IsHidden || PopupHelper.Instance.HasActivePopup();

    public void End()
    {
        if (Token.IsCancellationRequested) return;
        pageLifecycleCts.Cancel();
        pageLifecycleCts.Dispose();
    }

    /// <summary>Waits only while the run is held.</summary>
    public Task GoOn()
    {
        Token.ThrowIfCancellationRequested();
        return IsHeld ? Wait.While(() => IsHeld, Token) : Task.CompletedTask;
    }

    public async Task Rest(float seconds)
    {
        await Wait.Seconds(seconds, Token);
        await GoOn();
    }

    /// <summary>A missing clip takes no time.</summary>
    public async Task Hear(AudioClip? clip, bool isShareAudioSource = false)
    {
        await GoOn();
        if (clip is not null) await PlayAudioHelper.PlayAudio(clip, Token, isShareAudioSource);
        await GoOn();
    }

    /// <summary>Waits until something that was started calls back.</summary>
    public async Task Until(Action<Action> start)
    {
        await GoOn();
        var isDone = false;
        start(() => isDone = true);
        if (!isDone) await Wait.Until(() => isDone, Token);
        await GoOn();
    }

    /// <summary>Zur plays a state to its end.</summary>
    public Task Watch(ZurAnimationState state) => Until(done => zur.TransitionToState(state, done));

    /// <summary>Without waiting.</summary>
    public void Show(ZurAnimationState state) => zur.TransitionToState(state);

    /// <summary>Zur shows a feeling, and talks on if the line that he says with it lasts longer.</summary>
    public async Task React(ZurAnimationState feeling)
    {
        await Watch(feeling);
        if (Mixer.IsSpeaking) Show(Talking);
        await Wait.While(() => IsHeld || Mixer.IsSpeaking, Token);
        StopTalking();
    }

    /// <summary>Zur is pleased, while the activity goes on.</summary>
    public void Cheer() => React(ZurAnimationState.Right).Forget();

    public void StopTalking(Action? then = null) => zur.StopCurrentLoop(() =>
    {
        Show(Waiting);
        then?.Invoke();
    });
}
