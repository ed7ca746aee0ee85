using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Story.Shared;

// What the child has heard and said, and what that completes.
public abstract partial class BaseStoryController
{
    /// <summary>The share of recorded text blocks that completes a speaking visit.</summary>
    protected const float RECORDING_COMPLETION_THRESHHOLD = 0.7f;

    const int NoPage = -1;

    /// <summary>The page that the tracking saw last.</summary>
    protected int previousPageIndex = NoPage;

    protected ReadingAudioTracker? audioTracker;

    /// <summary>The film never began, so nothing was spoken into it. One that is lost later still counts.</summary>
    bool couldNotFilm;

    static int Threshold => StoryConfig.CompleteStoryPercentageThreshold;

    /// <summary>Narration is counted in the reading mode only.</summary>
    ReadingAudioTracker? Tracker => activeMode == StoryMode.Reading ? audioTracker : null;

    string LessonId => currentStory?.Id ?? "";
    int PageProgress => currentModeController?.GetDataReport() is int pageIndex ? pageIndex + 1 : 0;

    /// <summary>By the narration where it is counted, else by the pages.</summary>
    int PercentageRead => Tracker?.GetAudioCompletionPercentage(GetGetTotalPage())
        ?? ReadingAudioTracker.Percentage(PageProgress, GetGetTotalPage());

    bool HasHeardTooLittle => Tracker?.HasReachedCompletionThreshold(GetGetTotalPage()) == false;

    /// <summary>A story inside a lesson needs no share of pages, though it does need its share of narration.</summary>
    bool HasReadEnough =>
        !HasHeardTooLittle && (typePlayStory == TYPE_PLAY_STORY.STORY_IN_LESSON || PercentageRead >= Threshold);

    bool HasSpokenEnough =>
        IsAtLastPage() && currentModeController?.GetRecordingCompletionPercentage() >= RECORDING_COMPLETION_THRESHHOLD;

    protected void InitializeAudioTracker(DataStory story, int totalPages)
    {
        audioTracker ??= new ReadingAudioTracker();
        audioTracker.Initialize(story, totalPages);
        log.Info($"Audio tracker initialized for story {story.Id}, total pages: {totalPages}");
    }

    protected void RegisterPageBlocks(int pageIndex, int totalBlocks) => Tracker?.RegisterPageBlocks(pageIndex, totalBlocks);

    protected void NotifyBlockAudioComplete(int pageIndex, int blockIndex) =>
        Tracker?.MarkBlockAudioComplete(pageIndex, blockIndex);

    protected void NotifyPageAudioComplete(int pageIndex)
    {
        if (activeMode != StoryMode.Reading) return;
        if (audioTracker is { } tracker)
        {
            log.Info($"Page {pageIndex} narration complete, "
                + $"pageComplete={tracker.IsPageAudioComplete(pageIndex)}");
        }

        if (IsAtLastPage()) StoreFinishedTask();
    }

    /// <summary>To be called after every completed flip.</summary>
    protected void OnPageFlipForTracking()
    {
        if (activeMode != StoryMode.Reading || phase != Phase.Open) return;
        var (left, current) = (Math.Max(previousPageIndex, 0), GetCurrentPageIndex());
        previousPageIndex = current;
        if (left != current) NotifyPageFlipped(left);
    }

    protected void NotifyPageFlipped(int fromPage)
    {
        if (Tracker is not { } tracker) return;
        tracker.OnPageFlipped(fromPage, tracker.IsPageAudioComplete(fromPage));
        if (!tracker.ShouldShowSkipWarning()) return;
        tracker.OnPopupShown();
        ShowReadingWarning(onClose: null);
    }

    /// <summary>A story that was heard or spoken to its end counts at once: the window may well be closed before the book is.</summary>
    void StoreFinishedTask()
    {
        if (activeMode == StoryMode.Reading && HasReadEnough)
        {
            log.Info($"Complete listening. Progress: {PageProgress}, "
                + $"Total: {GetGetTotalPage()}, Audio %: {PercentageRead}, Threshold: {Threshold}");
            attempt.FinishReading(PageProgress, GetGetTotalPage());
        }
        else if (activeMode == StoryMode.Speaking && HasSpokenEnough) attempt.FinishSpeaking();
    }

    /// <summary>The child has turned past the last page. Only a film is finished no sooner.</summary>
    protected virtual bool CalculateShowCupForSwipeCompletion()
    {
        if (currentModeController is null) return false;
        if (IsFilmed && !couldNotFilm && IsAtLastPage()) attempt.FinishSpeaking();
        StoreFinishedTask();
        return attempt.IsCupDue;
    }

    async Task CheckSpeakingAfterScore()
    {
        // The mode keeps the score in the same event.
        await Wait.Frame(DestroyToken);
        if (phase == Phase.Open) StoreFinishedTask();
    }

    protected virtual StoryEndData CreateStoryEndData(bool showCup)
    {
        var isSpeaking = activeMode == StoryMode.Speaking;
        var records = isSpeaking && currentModeController?.GetDataReport() is Dictionary<int, List<TextBlockRecord?>> map
            ? map
            : [];
        var progress = isSpeaking ? records.Count : activeMode == StoryMode.Playing ? 0 : PageProgress;
        return new StoryEndData(
            LessonId, currentStory?.StoryId ?? "", activeMode, showCup, progress, GetGetTotalPage(), IsVisitCompleted(), records);
    }

    bool IsVisitCompleted()
    {
        if (activeMode == StoryMode.Speaking) return HasSpokenEnough;
        if (activeMode == StoryMode.Playing || couldNotFilm || GetGetTotalPage() < 1) return false;

        var isCompleted = PercentageRead >= Threshold;
        if (Tracker is not null)
        {
            log.Info($"Story completion check: isCompleted={isCompleted}, "
                + $"audioPct={PercentageRead}, threshold={Threshold}");
        }

        return isCompleted;
    }
}
