using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Story.Shared;

// The title, read aloud while its words light up.
public abstract partial class BaseStoryDetailScreenController
{
    static readonly Color HighlightColor = Color.FromBytes(255, 0, 0);

    CancellationTokenSource? highlightingCancellationTokenSource;

    protected bool ShouldPlayTitleAudio() => currentState == StoryDetailScreenState.DataIsDownloaded;

    protected virtual void PlayTitleAudio()
    {
        if (ShouldPlayTitleAudio() && !isReturningFromStory)
            PlayTitleAudioWithHighlighting().Forget();
    }

    protected AudioClip? GetTitleAudioClip()
    {
        if (currentState == StoryDetailScreenState.DataIsNotDownloaded)
        {
            log.Error("Try to get Title Audio while the story data is not downloaded.");
            return null;
        }

        return currentStoryData is { } story
            && Files.TryWithin(StaticStorage.StoryDownload.Bundles, story.BundleFileName, out var bundle)
            ? AssetBundleHelper.Instance.LoadAudioClip(bundle, story.TitleAudioPath)
            : null;
    }

    /// <summary>The last word keeps its highlight.</summary>
    async Task PlayTitleAudioWithHighlighting()
    {
        if (GetTitleAudioClip() is not { } clip)
            return;

        StopHighlighting();
        if (currentStoryData is not { HasTitleSyncData: true, TitleSyncData: var words })
        {
            PlayAudioHelper.PlayAudio(clip);
            return;
        }

        highlightingCancellationTokenSource = new();
        var cancel = highlightingCancellationTokenSource.Token;
        var clock = NarrationTimingUtility.InitializeNarrationTiming(clip, useSharedAudioSource: true, words.Count);
        if (words[0].StartTimeMs <= 0)
            await Wait.Frame(cancel);

        foreach (var word in words)
        {
            await Reach(word.StartTimeMs);
            HighlightWord(word);
            await Reach(word.EndTimeMs);
        }

        Task Reach(int milliseconds)
        {
            var steps = NarrationTimingUtility.WaitForAudioTime(milliseconds / 1000f, clock, isPausedFunc: () => false);
            return steps.MoveNext() ? Wait.While(steps.MoveNext, cancel) : Task.CompletedTask;
        }
    }

    void HighlightWord(WordSyncData word)
    {
        ResetTitleText();
        SetCharacterRangeColors(word.IndexStart, word.IndexEnd, HighlightColor);
    }

    /// <summary>Laying the title out anew takes the colour off the word before.</summary>
    void ResetTitleText() => storyTitle?.ForceLayout();

    void SetCharacterRangeColors(int first, int last, Color color)
    {
        if (first >= 0 && last >= first && last < storyTitle?.Characters.Count)
            storyTitle.SetRangeColor(first, last, color);
    }

    void StopHighlighting()
    {
        highlightingCancellationTokenSource?.Cancel();
        highlightingCancellationTokenSource?.Dispose();
        highlightingCancellationTokenSource = null;
    }
}
