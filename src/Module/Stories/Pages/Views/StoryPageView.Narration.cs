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
    public int CurrentTextBlockIndex { get; private set; }
    public bool IsOnLastTextBlock => CurrentTextBlockIndex >= TextBlockCount - 1;
    public IPageWord? CurrentWord => CurrentBlock?.WordData;

    TextBlockView? CurrentBlock => textBlockInstances.ElementAtOrDefault(CurrentTextBlockIndex);

    bool IsHeld => isNarrationPaused || AppVisibilityState.IsHidden;

    public abstract void StartNarration();

    public void StartNextTextBlockNarration()
    {
        if (!IsOnLastTextBlock) NarrateFrom(CurrentTextBlockIndex + 1);
    }

    /// <summary>Cuts the present block short.</summary>
    public void PlayNextTextBlock()
    {
        InterruptCurrentTextBlock();
        StartNextTextBlockNarration();
    }

    public void AdvanceToNextTextBlockSilently()
    {
        if (!IsOnLastTextBlock) ShowTextBlock(CurrentTextBlockIndex + 1);
    }

    public void InterruptCurrentTextBlock()
    {
        StopAllRoutines();
        CurrentBlock?.ClearHighlight();
        StopSounds();
    }

    /// <summary>Falls silent and shows the first block again.</summary>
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
        if (narrationRoutine is not { IsRunning: true } || SoundManager.Existing?.sourceFx is not { } narrator) return;
        if (narrator.Clip == CurrentWord?.MainAudio) narrator.SetPaused(IsHeld);
    }

    /// <summary>Where there is no such block, the page is reported as complete at once.</summary>
    protected void NarrateFrom(int blockIndex)
    {
        StopAllRoutines();
        ShowTextBlock(blockIndex);
        if (CurrentBlock is not { } block)
        {
            modeController?.OnPageNarrationComplete();
            return;
        }

        // A block without timings ends inside the call, and may have started the next one.
        if (StartRoutine(Narrate(block)) is { IsRunning: true } started) narrationRoutine = started;
    }

    IEnumerator<Yield> Narrate(TextBlockView block)
    {
        if (block.WordData is { SyncData: { Count: > 0 } timings } word)
        {
            var clock =
                NarrationTimingUtility.InitializeNarrationTiming(word.MainAudio, useSharedAudioSource: true, timings.Count);
            foreach (var (index, timing) in timings.Index())
            {
                yield return Until(timing.StartTimeMs, clock);
                clock.LogTimingAccuracy(timing.StartTimeMs / 1000f, index);
                block.HighlightWordAtIndex(index);
                yield return Until(timing.EndTimeMs, clock);
            }

            clock.LogCompletion();
        }

        OnTextBlockNarrationComplete?.Invoke(CurrentTextBlockIndex);
        block.ClearHighlight();
        if (IsOnLastTextBlock) modeController?.OnPageNarrationComplete();
        else if (isAutoFlipEnabled) StartNextTextBlockNarration();
    }

    Yield Until(int milliseconds, AudioTimeTracker clock) =>
        Yield.For(NarrationTimingUtility.WaitForAudioTime(milliseconds / 1000f, clock, () => IsHeld));

    void RewindNarration()
    {
        isNarrationPaused = false;
        StopAllRoutines();
        textBlockInstances.ForEach(block => block.ClearHighlight());
        ShowTextBlock(0);
    }

    void ShowTextBlock(int blockIndex)
    {
        CurrentTextBlockIndex = blockIndex;
        foreach (var block in textBlockInstances)
        {
            if (block == CurrentBlock) block.Show();
            else block.Hide();
        }
    }
}
