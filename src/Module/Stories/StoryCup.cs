using Pivran.Game.Helper;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.PermissionService;
using Pivran.User;

namespace Pivran.Course;

/// <summary>
/// The cup that a child wins once with each story, when all its tasks are done. If the book or the window is closed before it
/// was shown, it waits for the story's next end.
/// </summary>
public sealed class StoryCup(DataStory story, TYPE_PLAY_STORY playType)
{
    /// <summary>Stored as numbers. A story that was completed before cups were remembered has none, and its cup was shown.</summary>
    enum State { None, Offered, Shown }

    /// <summary>A child who cannot be heard need not speak.</summary>
    public static bool CanSpeak => Microphone.Devices.Count > 0 && !PermissionService.IsMicrophoneRefused;

    public bool IsDue => Stored switch
    {
        State.Offered => AreTasksDone(mustSpeak: CanSpeak),
        State.None => !AreTasksDone(mustSpeak: true) && AreTasksDone(mustSpeak: CanSpeak),
        _ => false,
    };

    State Stored
    {
        get => (State)SimpleStorageHelper.GetIntegerForKey(Key);
        set => SimpleStorageHelper.SetIntegerForKey(Key, (int)value);
    }

    string Key => SyncPrefsKeys.GetStoryCupKey($"{UserData.ProfileID}", story.Id, playType == TYPE_PLAY_STORY.STORY_READING_CHALLENGE);

    IStoryLearningHelper Progress => StoryLearningHelperProvider.GetHelper(playType);

    bool HasActivities =>
        int.TryParse(story.Id, out var id) && DataRepositoryHelper.Instance.GetActivitiesByStoryId(id).activities.Count > 0;

    /// <summary>To be called before a task is stored as done, which may be the last one.</summary>
    public void Offer()
    {
        if (Stored == State.None && !AreTasksDone(mustSpeak: true)) Stored = State.Offered;
    }

    public void NoteShown() => Stored = State.Shown;

    /// <summary>A story whose pages ask something is all there is to do.</summary>
    bool AreTasksDone(bool mustSpeak)
    {
        var done = StoryTasks.Read(Progress, story.Id);
        return done.Listening
            && (story.StoryType == StoryType.AI || ((done.Speaking || !mustSpeak) && (done.Practicing || !HasActivities)));
    }
}
