using Pivran.Context;
using Pivran.Data;
using Pivran.Model;
using Pivran.Service.Helper;
using Pivran.Support.Notification;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

using static AIGenStoryProgressStatus;

/// <summary>
/// Follows the host's messages about the stories that are being made. The list of AI stories shows such a story as a placeholder;
/// how it ended is kept here until the list has caught up.
/// </summary>
public sealed partial class AIGenStoryProgressManager : Component,
    EventListener<AIGenStoryProgressEvent>, EventListener<CourseStateChangedChannel>, EventListener<ProfileChangedEvent>
{
    const string Tag = "[AIGenStoryProgressManager]";

    static readonly TaggedLog log = new(Tag);
    static readonly Dictionary<string, int> lastProgress = [];

    readonly Dictionary<string, AIGenStory> processingStories = [];
    readonly Dictionary<string, PlaceholderStoryState> placeholderStates = [];

    /// <summary>Stories whose late progress messages are ignored.</summary>
    readonly HashSet<string> finalStatusIds = [];

    /// <summary>Stories that have been charged to the quota and announced: the host may say "completed" twice.</summary>
    readonly HashSet<string> countedIds = [];

    static AIGenStoryProgressManager() => Runtime.OnReset(ClearShared);

    public static bool IsAnyStoryGenerating { get; private set; }

    /// <summary>In percent; 0 for a story that is not being made.</summary>
    public static int GetStoryProgress(string? storyId) =>
        string.IsNullOrEmpty(storyId) ? 0 : lastProgress.GetValueOrDefault(storyId);

    public List<AIGenStory> GetProcessingStories() => [.. processingStories.Values];

    public AIGenStory? GetStoryById(string? storyId) =>
        string.IsNullOrEmpty(storyId) ? null : processingStories.GetValueOrDefault(storyId);

    public void MarkPlaceholderStory(string? storyId)
    {
        if (GetStoryById(storyId) is not null && placeholderStates.TryAdd(storyId!, new(Processing, null)))
            log.Info($"Marked story {storyId} as placeholder in view");
    }

    /// <summary>By story id, the placeholders whose stories have ended.</summary>
    public Dictionary<string, PlaceholderStoryState> GetPlaceholderStoriesForCleanup() =>
        placeholderStates.Where(placeholder => placeholder.Value.FinalStatus != Processing).ToDictionary();

    public void ClearPlaceholderState(string? storyId)
    {
        if (storyId is not null && placeholderStates.Remove(storyId))
            log.Info($"Cleared placeholder state for story {storyId}");
    }

    public void ClearAllPlaceholderStates()
    {
        if (placeholderStates.Count > 0)
            log.Info($"Cleared all {placeholderStates.Count} placeholder states");
        placeholderStates.Clear();
        finalStatusIds.Clear();
    }

    /// <summary>Forgets every story and every toast, without an event: another account has signed in.</summary>
    public void Reset()
    {
        log.Info($"Reset - cleared {processingStories.Count} processing stories and {placeholderStates.Count} placeholder states");
        processingStories.Clear();
        placeholderStates.Clear();
        finalStatusIds.Clear();
        countedIds.Clear();
        waitingNews.Clear();
        ClearShared();
        NotificationHelper.Instance.DismissAll();
    }

    public void OnMMEvent(AIGenStoryProgressEvent report)
    {
        if (report.UserId != $"{UserData.UserID}")
        {
            log.Info($"Ignoring event for different user. Event UserId: {report.UserId}, Current UserId: {UserData.UserID}");
            return;
        }

        if (report.Story?.Id is not { } id)
        {
            log.Error("Story is null in event");
            return;
        }

        log.Info($"Processing event - StoryId: {id}, Status: {report.Status}");

        // A host that names no child has begun the story for the one who was here then.
        report.Story.ProfileId ??= GetStoryById(id)?.ProfileId ?? UserData.ProfileID;
        if (report is { Status: Completed, Story.StoryUrl: null })
            LookUpAndEnd(id, report).Forget();
        else if (report.Status is Completed or Failed)
            HandleEnd(id, report);
        else if (report.Status is Processing)
            HandleProgress(id, report);
    }

    public void OnMMEvent(ProfileChangedEvent change)
    {
        AIGenStoryCreationStatusCache.SetCreationStatus(null);
        if (PivranStoryContext.IsInitialized)
            AIGenStoryApiHelper.FetchCreationStatusAsync().Forget();
    }

    protected override void OnWake()
    {
        Owner.KeepAcrossScenes = true;
        this.ObserverStartListening<AIGenStoryProgressEvent>();
        this.ObserverStartListening<CourseStateChangedChannel>();
        this.ObserverStartListening<ProfileChangedEvent>();
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening<AIGenStoryProgressEvent>();
        this.ObserverStopListening<CourseStateChangedChannel>();
        this.ObserverStopListening<ProfileChangedEvent>();
    }

    void HandleProgress(string id, AIGenStoryProgressEvent report)
    {
        if (finalStatusIds.Contains(id))
        {
            log.Info($"Ignoring processing event for story {id} - already has final status");
            return;
        }

        var isNew = !processingStories.ContainsKey(id);
        processingStories[id] = report.Story;
        log.Info($"{(isNew ? "Added" : "Updated")} story {id} to processing list");
        if (isNew)
            NotifyGeneratingStateChanged();
        lastProgress[id] = report.Progress;
        RaiseStatusChanged(id, report, report.Progress);
        log.Info($"Story {id} is processing");
    }

    /// <summary>A host may name only the story, which would then have neither a title nor an address to read it from.</summary>
    async Task LookUpAndEnd(string id, AIGenStoryProgressEvent report)
    {
        var newest = await AIGenStoryApiHelper.FetchStoriesAsync(page: 1, limit: 20);
        if (newest?.Items.Find(story => story.Id == id) is { } story)
        {
            story.Status = report.Story.Status;
            report = report with { Story = story };
        }

        // The account may have changed while the server was asked.
        if (report.UserId == $"{UserData.UserID}")
            HandleEnd(id, report);
    }

    void HandleEnd(string id, AIGenStoryProgressEvent report)
    {
        var story = report.Story;
        var status = report.Status;
        var wasProcessing = processingStories.Remove(id);
        log.Info(wasProcessing
            ? $"Removed story {id} from processing list (status: {status})"
            : $"Story {id} completed/failed but was not in processing list (completed event arrived before processing event)");
        placeholderStates[id] = new(status, status == Completed ? story : null);
        finalStatusIds.Add(id);
        log.Info($"Tracked placeholder story {id} with final status {status}");

        var isRepeat = status == Completed && !countedIds.Add(id);
        if (!isRepeat && story.ProfileId == UserData.ProfileID)
            AIGenStoryCreationStatusCache.TryUpdateOffline(status);
        lastProgress.Remove(id);
        RaiseStatusChanged(id, report, status == Completed ? 100 : null);
        log.Info($"Story {id} is {status}");
        if (wasProcessing && processingStories.Count == 0)
            NotifyGeneratingStateChanged();

        if (status == Failed)
        {
            ShowFailureToast(story, report.FailureCause);
            return;
        }

        // Without an address it would replace a story that can be read.
        if (story.StoryUrl is not null)
            Save(story);
        if (!isRepeat)
            ShowCompletionToast(story);
    }

    void NotifyGeneratingStateChanged()
    {
        IsAnyStoryGenerating = processingStories.Count > 0;
        ObserverManager.TriggerEvent(new AIGenStoryCreationStatusChangedChannel());
        log.Info($"Notified generating state changed - IsAnyStoryGenerating: {IsAnyStoryGenerating}");
    }

    static void RaiseStatusChanged(string id, AIGenStoryProgressEvent report, int? progress)
    {
        ObserverManager.TriggerEvent(
            new AIGenStoryStatusChangedEvent($"{UserData.UserID}", id, report.Story, report.Status, progress));
        log.Info($"Fired AIGenStoryStatusChangedEvent for story {id} with status {report.Status}");
    }

    static void Save(AIGenStory story) => Attempt.To($"{Tag} Failed to save story to database: ", () =>
    {
        AIGenStoryRepository.Instance.UpsertStories([story], UserData.UserID);
        log.Info($"Saved story {story.Id} to database");
    });

    static void ClearShared()
    {
        IsAnyStoryGenerating = false;
        lastProgress.Clear();
    }

    public sealed record PlaceholderStoryState(AIGenStoryProgressStatus FinalStatus, AIGenStory? CompletedStory);
}
