using Pivran.Support.NativeBridge;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

// The text blocks are shown and narrated one at a time. The narration is the view's only routine.
public abstract partial class StoryPageView<TPage>
{
    bool isNarrationPaused, isAutoFlipEnabled;
    Routine? narrationRoutine;

    public event Action<int>? OnTextBlockNarrationComplete;

    public int TextBlockCount => textBlockInstances.Count;
    public int RepeatableBlockCount => textBlockInstances.Count(block => block.WordData is IPageWord { CanBeRepeated: true });
    public int CurrentTextBlockIndex { get; protected set; }
    public virtual bool IsOnLastTextBlock => CurrentTextBlockIndex >= TextBlockCount - 1;
    public virtual bool AdvancesByItself => false;
    public IPageWord? CurrentWord => CurrentBlock?.WordData;

    /// <summary>A text block is being read, or held in the middle by a pause.</summary>
    public bool IsNarrating => narrationRoutine is { IsRunning: true };

    protected TextBlockView? CurrentBlock => textBlockInstances.ElementAtOrDefault(CurrentTextBlockIndex);

    protected bool IsHeld => isNarrationPaused || AppVisibilityState.IsHidden;

    public virtual void StartPageLifecycle() => StartNarration();

    public abstract void StartNarration();

    public void StartNextTextBlockNarration()
    {
        if (!IsOnLastTextBlock) NarrateFrom(CurrentTextBlockIndex + 1);
    }

    /// <summary>Cuts the present block short.</summary>
    public void PlayNextTextBlock()
    {
        if (AdvancesByItself) return;
        FallSilent();
        StartNextTextBlockNarration();
    }

    public void AdvanceToNextTextBlockSilently()
    {
        if (!IsOnLastTextBlock) ShowTextBlock(CurrentTextBlockIndex + 1);
    }

    public virtual void InterruptCurrentTextBlock() => FallSilent();

    /// <summary>Falls silent and goes back to the first block.</summary>
    public void StopNarration()
    {
        RewindNarration();
        StopSounds();
    }

    /// <summary>Holds the colouring of the words, and the narrator with it.</summary>
    public void PauseNarration() => isNarrationPaused = true;

    public void ResumeNarration() => isNarrationPaused = false;

    public void SetAutoFlipEnabled(bool isEnabled) => isAutoFlipEnabled = isEnabled;

    protected static void StopSounds() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));

    /// <summary>
    /// The narrator follows the colouring in every frame, since others pause and resume all sound: a window that gets the focus
    /// back would let him talk on in a paused story.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (!IsNarrating || SoundManager.Existing?.sourceFx is not { } narrator) return;
        if (narrator.Clip == CurrentWord?.MainAudio) narrator.SetPaused(IsHeld);
    }

    /// <summary>Where there is no such block, the page has been read at once.</summary>
    protected void NarrateFrom(int blockIndex)
    {
        StopAllRoutines();
        ShowTextBlock(blockIndex);
        if (CurrentBlock is null) OnLastBlockNarrated();
        else NarrateCurrentBlock(then: ReadOn);
    }

    protected void NarrateCurrentBlock(Action then)
    {
        // A block without timings ends inside the call, and may have started the next one.
        if (StartRoutine(NarrationRoutine(CurrentBlock!, then)) is { IsRunning: true } started) narrationRoutine = started;
    }

    protected virtual void OnLastBlockNarrated() => ModeController?.OnPageNarrationComplete();

    /// <summary>Plays the block's clip and colours its words. A clip that does not tell their times lasts to its end.</summary>
    protected virtual IEnumerator<Yield> Speak(TextBlockView block)
    {
        if (block.WordData is not { SyncData: var timings, MainAudio: var clip } || timings is [] && clip is null) yield break;

        var clock = NarrationTimingUtility.InitializeNarrationTiming(clip, useSharedAudioSource: true, timings.Count);
        foreach (var (index, timing) in timings.Index())
        {
            yield return Until(timing.StartTimeMs / 1000f, clock);
            clock.LogTimingAccuracy(timing.StartTimeMs / 1000f, index);
            block.HighlightWordAtIndex(index);
            yield return Until(timing.EndTimeMs / 1000f, clock);
        }

        if (timings is []) yield return Until(clip!.Length, clock);
        clock.LogCompletion();
    }

    protected Yield Until(float seconds, AudioTimeTracker clock) =>
        Yield.For(NarrationTimingUtility.WaitForAudioTime(seconds, clock, () => IsHeld));

    protected void NoteHeard(int blockIndex) => OnTextBlockNarrationComplete?.Invoke(blockIndex);

    /// <summary>The text as it stands before the narration begins.</summary>
    protected virtual void ShowUnreadText() => ShowTextBlock(0);

    protected virtual void RewindNarration()
    {
        isNarrationPaused = false;
        StopAllRoutines();
        textBlockInstances.ForEach(block => block.ClearHighlight());
        ShowUnreadText();
    }

    protected void ShowTextBlock(int blockIndex)
    {
        CurrentTextBlockIndex = blockIndex;
        foreach (var block in textBlockInstances)
        {
            if (block == CurrentBlock) block.Show();
            else block.Hide();
        }
    }

    IEnumerator<Yield> NarrationRoutine(TextBlockView block, Action then)
    {
        yield return Yield.For(Speak(block));
        NoteHeard(CurrentTextBlockIndex);
        block.ClearHighlight();
        then();
    }

    void ReadOn()
    {
        if (IsOnLastTextBlock) OnLastBlockNarrated();
        else if (isAutoFlipEnabled) StartNextTextBlockNarration();
    }

    void FallSilent()
    {
        StopAllRoutines();
        CurrentBlock?.ClearHighlight();
        StopSounds();
    }
}
