/*
 * Records which parts of a story a child has finished and answers questions about them. A subclass
 * supplies the book that holds the records and the key of the current level. The methods that
 * change a record hand SaveAndTrigger a failure text, a change to the story and an action that
 * raises events. The queries fetch the record by lesson id and treat a missing one as not done.
 */
using Pivran.DataRepository;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Interfaces;

namespace Pivran.Game.SyncSystem.Helpers;

/// <summary>A story is completed when it has been listened to, practised and spoken.</summary>
public abstract class StoryLearningHelperBase : ActivityRecorder<StoryLessonProgress>, IStoryLearningHelper
{
    protected override FeatureType FeatureType => FeatureType.Story;
    protected override string RefusalPrefix => $"{HelperName}: ";
    protected override string ReadyText => $"{HelperName} initialized successfully.";

    public int GetCurrentLevel() => ReadLevel(GetCurrentLevelPrefKey, SyncHelper.DEFAULT_STORY_LEVEL);

    /// <summary>
    /// The mode name only goes into the failure text; the lambda decides which flag is set.
    /// </summary>
    public bool CompletePracticing(string lessonId) =>
        CompleteMode(lessonId, "practicing", story => story.IsCompletedPracticing = true);

    public bool CompleteListening(string lessonId) =>
        CompleteMode(lessonId, "listening", story => story.IsCompletedListening = true);

    public bool CompleteSpeaking(string lessonId) =>
        CompleteMode(lessonId, "speaking", story => story.IsCompletedSpeaking = true);

    /// <summary>
    /// Sets the three mode flags along with IsCompleted, because CompleteMode later recomputes
    /// IsCompleted from them and would otherwise turn it back to false. Unlike CompleteMode, it
    /// raises no progress-updated event.
    /// </summary>
    public bool CompleteLearning(string lessonId) => SaveAndTrigger(lessonId, $"Failed to complete {Describe(lessonId)}: ",
        story => story.IsCompleted = story.IsCompletedPracticing = story.IsCompletedListening = story.IsCompletedSpeaking = true,
        (profileId, _) => Events.TriggerLessonCompleted(profileId, FeatureType, lessonId));

    public bool SetFavorite(string lessonId, bool isFavorite) =>
        SaveAndTrigger(lessonId, $"Failed to set favorite for {Describe(lessonId)}: ",
            story => story.IsFavorite = isFavorite,
            (profileId, _) => Events.TriggerLessonFavoriteChanged(profileId, FeatureType, lessonId, isFavorite));

    public bool IsFavorite(string lessonId) => FetchLessonProgress(lessonId)?.IsFavorite ?? false;

    /// <summary>
    /// Reads the stored flag and does not recompute it from the three modes. False also covers a
    /// story with no record.
    /// </summary>
    public bool IsLessonCompleted(string lessonId) => FetchLessonProgress(lessonId)?.IsCompleted ?? false;

    public bool IsPracticingCompleted(string lessonId) => FetchLessonProgress(lessonId)?.IsCompletedPracticing ?? false;

    public bool IsListeningCompleted(string lessonId) => FetchLessonProgress(lessonId)?.IsCompletedListening ?? false;

    public bool IsSpeakingCompleted(string lessonId) => FetchLessonProgress(lessonId)?.IsCompletedSpeaking ?? false;

    /// <summary>False for a story without activities.</summary>
    public bool AreAllActivitiesCompleted(string lessonId, IReadOnlyList<ActivityItem>? activities) =>
        activities is { Count: > 0 } && FetchLessonProgress(lessonId) is { } story
        && activities.All(item => story.IsActivityCompleted(item.id));

    protected abstract string GetCurrentLevelPrefKey(string profileId);

    protected override string Describe(string lessonId) => $"{HelperName} lesson {lessonId}";

    /// <summary>
    /// Assigns the result either way, so IsCompleted can also go from true to false. With
    /// practising and listening done but not speaking, it becomes false.
    /// </summary>
    static void CheckAndUpdateOverallCompletion(StoryLessonProgress story) =>
        story.IsCompleted = story.IsCompletedPracticing && story.IsCompletedListening && story.IsCompletedSpeaking;

    bool CompleteMode(string lessonId, string mode, Action<StoryLessonProgress> markDone) =>
        SaveAndTrigger(lessonId, $"Failed to complete {mode} for {Describe(lessonId)}: ",
            story =>
            {
                markDone(story);
                // Has to follow markDone: the last missing mode completes the story only if its
                // flag is already set when the three are compared.
                CheckAndUpdateOverallCompletion(story);
            },
            (profileId, story) =>
            {
                Events.TriggerLessonProgressUpdated(profileId, FeatureType, lessonId);
                // Tests the state after the change, not whether this call brought it about.
                if (story.IsCompleted) Events.TriggerLessonCompleted(profileId, FeatureType, lessonId);
            });
}
