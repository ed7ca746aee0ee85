using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

// The text blocks are shown and narrated one at a time. The narration is the view's only routine.
public abstract partial class StoryPageView<TPage>
{
    bool isNarrationPaused, isAutoFlipEnabled;

    public event Action<int>? OnTextBlockNarrationComplete;

    public int TextBlockCount => textBlockInstances.Count;
    public int CurrentTextBlockIndex { get; private set; }
    public bool IsOnLastTextBlock => CurrentTextBlockIndex >= TextBlockCount - 1;
    public IPageWord? CurrentWord => CurrentBlock?.WordData;

    TextBlockView? CurrentBlock => textBlockInstances.ElementAtOrDefault(CurrentTextBlockIndex);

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

    /// <summary>Holds the colouring of the words. The voice is the mode controller's to pause.</summary>
    public void PauseNarration() => isNarrationPaused = true;

    public void ResumeNarration() => isNarrationPaused = false;

    public void SetAutoFlipEnabled(bool isEnabled) => isAutoFlipEnabled = isEnabled;

    protected static void StopSounds() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));

    /// <summary>Where there is no such block, the page is reported as complete at once.</summary>
    protected void NarrateFrom(int blockIndex)
    {
        StopAllRoutines();
        ShowTextBlock(blockIndex);
        if (CurrentBlock is { } block) StartRoutine(Narrate(block));
        else modeController?.OnPageNarrationComplete();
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
        Yield.For(NarrationTimingUtility.WaitForAudioTime(milliseconds / 1000f, clock, () => isNarrationPaused));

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
