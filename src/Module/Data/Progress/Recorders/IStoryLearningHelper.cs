using Pivran.DataRepository;

namespace Pivran.Game.SyncSystem.Interfaces;

/// <summary>
/// The active child's progress on stories; a lesson id is a story's id. Changes answer true once they are stored.
/// </summary>
public interface IStoryLearningHelper
{
    bool CompleteLearning(string lessonId);
    bool CompleteActivity(string lessonId, int activityIndex);
    bool CompletePracticing(string lessonId);
    bool CompleteListening(string lessonId);
    bool CompleteSpeaking(string lessonId);
    bool SetFavorite(string lessonId, bool isFavorite);
    bool IsFavorite(string lessonId);
    bool IsLessonCompleted(string lessonId);
    bool IsActivityCompleted(string lessonId, int activityIndex);
    bool AreAllActivitiesCompleted(string lessonId, IReadOnlyList<ActivityItem>? activities);
    bool IsPracticingCompleted(string lessonId);
    bool IsListeningCompleted(string lessonId);
    bool IsSpeakingCompleted(string lessonId);
}
