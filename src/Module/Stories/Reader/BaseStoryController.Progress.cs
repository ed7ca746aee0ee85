using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;

namespace Pivran.Manager.Story.Shared;

// What the child has heard and said, and what that completes.
public abstract partial class BaseStoryController
{
    /// <summary>The share of recorded text blocks that completes a speaking visit.</summary>
    protected const float RECORDING_COMPLETION_THRESHHOLD = 0.7f;

    const int NoPage = -1;

    /// <summary>The page that the tracking saw last.</summary>
    protected int previousPageIndex = NoPage;

    protected bool wereModesCompletedAtStart;
    protected ReadingAudioTracker? audioTracker;

    /// <summary>The film never began, so nothing was spoken into it. One that is lost later still counts.</summary>
    bool couldNotFilm;

    static int Threshold => StoryConfig.CompleteStoryPercentageThreshold;

    /// <summary>Narration is counted in the reading mode only.</summary>
    ReadingAudioTracker? Tracker => activeMode == StoryMode.Reading ? audioTracker : null;

    string LessonId => currentStory?.Id ?? "";
    bool IsAIStory => currentStory?.StoryType == StoryType.AI;
    int PageProgress => currentModeController?.GetDataReport() is int pageIndex ? pageIndex + 1 : 0;

    /// <summary>By the narration where it is counted, else by the pages.</summary>
    int PercentageRead => Tracker?.GetAudioCompletionPercentage(GetGetTotalPage(), excludeActivityPages: IsAIStory)
        ?? ReadingAudioTracker.Percentage(PageProgress, GetGetTotalPage());

    bool HasHeardTooLittle => Tracker?.HasReachedCompletionThreshold(GetGetTotalPage(), excludeActivityPages: IsAIStory) == false;

    bool HasSpokenEnough =>
        IsAtLastPage() && currentModeController?.GetRecordingCompletionPercentage() >= RECORDING_COMPLETION_THRESHHOLD;

    /// <summary>Whether a page carries an activity instead of narration.</summary>
    protected virtual bool IsActivityPage(int pageIndex) => false;

    protected void InitializeAudioTracker(DataStory story, int totalPages)
    {
        audioTracker ??= new ReadingAudioTracker();
        audioTracker.Initialize(story, totalPages);
        audioTracker.IsActivityPageChecker = story.StoryType == StoryType.AI ? IsActivityPage : null;
        DebugPivran.Log(() => $"[BaseStoryController] Audio tracker initialized for story {story.Id}, total pages: {totalPages}");
    }

    protected void RegisterPageBlocks(int pageIndex, int totalBlocks) => Tracker?.RegisterPageBlocks(pageIndex, totalBlocks);

    protected void NotifyBlockAudioComplete(int pageIndex, int blockIndex) =>
        Tracker?.MarkBlockAudioComplete(pageIndex, blockIndex);

    protected void NotifyPageAudioComplete(int pageIndex)
    {
        if (activeMode != StoryMode.Reading) return;
        if (audioTracker is { } tracker)
        {
            DebugPivran.Log(() => $"[BaseStoryController] Page {pageIndex} narration complete, "
                + $"pageComplete={tracker.IsPageAudioComplete(pageIndex)}");
        }

        // A story that ran to its end counts at once: the window may well be closed before the book is.
        if (IsAtLastPage() && !HasHeardTooLittle) CheckAndSaveListeningCompletion();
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

    protected virtual void CacheInitialCompletionState()
    {
        if (currentStory is not null) wereModesCompletedAtStart = AreRequiredModesCompleted(currentStory.Id);
    }

    protected bool AreAllModesCompleted(string id) =>
        storyLearningHelper.IsListeningCompleted(id) && storyLearningHelper.IsSpeakingCompleted(id)
        && (!HasActivities(id) || storyLearningHelper.IsPracticingCompleted(id));

    protected bool AreRequiredModesCompleted(string id) =>
        IsAIStory ? storyLearningHelper.IsListeningCompleted(id) : AreAllModesCompleted(id);

    /// <summary>Whether this visit has earned the cup. In the speaking modes it also records that speaking is done.</summary>
    protected virtual bool CalculateShowCupForSwipeCompletion()
    {
        if (currentModeController is null) return false;
        var hasSpoken = IsFilmed ? !couldNotFilm && IsAtLastPage() : activeMode == StoryMode.Speaking && HasSpokenEnough;
        if (hasSpoken) SaveSpeakingCompletion();

        var mayEarnCup = hasSpoken || (activeMode == StoryMode.Reading && IsAIStory);
        return mayEarnCup && !wereModesCompletedAtStart && AreRequiredModesCompleted(LessonId);
    }

    void SaveSpeakingCompletion()
    {
        if (!storyLearningHelper.IsSpeakingCompleted(LessonId)) storyLearningHelper.CompleteSpeaking(LessonId);
    }

    /// <summary>A story that was spoken to its end counts at once, like one that was heard.</summary>
    async Task CheckSpeakingAfterScore()
    {
        // The mode keeps the score in the same event.
        await Wait.Frame(DestroyToken);
        if (phase == Phase.Open && activeMode == StoryMode.Speaking && HasSpokenEnough) SaveSpeakingCompletion();
    }

    /// <summary>A story inside a lesson needs no share of pages, though it does need its share of narration.</summary>
    protected void CheckAndSaveListeningCompletion()
    {
        if (HasHeardTooLittle)
        {
            DebugPivran.Log(() => "[BaseStoryController] Not completing listening - audio % below threshold. "
                + $"Total pages: {GetGetTotalPage()}, Exclude activity: {IsAIStory}");
            return;
        }

        if (storyLearningHelper.IsListeningCompleted(LessonId)) return;
        if (typePlayStory == TYPE_PLAY_STORY.STORY_IN_LESSON)
        {
            DebugPivran.Log(() => "[BaseStoryController] Complete listening for story in lesson");
            storyLearningHelper.CompleteListening(LessonId);
        }
        else if (PercentageRead >= Threshold)
        {
            DebugPivran.Log(() => $"[BaseStoryController] Complete listening. Progress: {PageProgress}, "
                + $"Total: {GetGetTotalPage()}, Audio %: {PercentageRead}, Threshold: {Threshold}");
            storyLearningHelper.CompleteListening(LessonId);
        }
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

    static bool HasActivities(string id) =>
        int.TryParse(id, out var storyId) && DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyId).activities.Count > 0;

    bool IsVisitCompleted()
    {
        if (activeMode == StoryMode.Speaking) return HasSpokenEnough;
        if (activeMode == StoryMode.Playing || couldNotFilm || GetGetTotalPage() < 1) return false;

        var isCompleted = PercentageRead >= Threshold;
        if (Tracker is not null)
        {
            DebugPivran.Log(() => $"[BaseStoryController] Story completion check: isCompleted={isCompleted}, "
                + $"audioPct={PercentageRead}, threshold={Threshold}, excludeActivityPages={IsAIStory}");
        }

        return isCompleted;
    }
}
