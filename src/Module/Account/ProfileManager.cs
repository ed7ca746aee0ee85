using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>Spreads a change of the child's profile: at once on the bus, and to each home tab when it is next entered.</summary>
public sealed class ProfileManager : Component
{
    public const string STATE_STORY = "Story";
    public const string STATE_AUDIOBOOK = "AudioBook";
    public const string STATE_VIDEO = "Video";
    public const string STATE_LESSON = "Lesson";
    public const string STATE_SEARCH = "Search";
    public const string STATE_AIGENSTORY = "AIGenStory";

    static readonly TaggedLog log = new("[ProfileManager]");

    readonly RefreshFlags flags =
        new("[ProfileManager]", STATE_STORY, STATE_AUDIOBOOK, STATE_VIDEO, STATE_LESSON, STATE_SEARCH, STATE_AIGENSTORY);

    public void HandleProfileChange(int oldProfileId, int newProfileId, string newProfileName, string newAvatarPath)
    {
        log.Info($"Profile changed from {oldProfileId} to {newProfileId} ({newAvatarPath})");
        MarkAllStatesForRefresh();
        ObserverManager.TriggerEvent(new ProfileChangedEvent(oldProfileId, newProfileId, newProfileName, newAvatarPath));
        log.Info("All states marked for refresh and event triggered");
    }

    public void HandleProfileUpdate(int profileId, string newProfileName, string newAvatarPath)
    {
        log.Info($"Profile {profileId} updated with new avatar: {newAvatarPath}");
        ObserverManager.TriggerEvent(new ProfileUpdateEvent(profileId, newProfileName, newAvatarPath));
        log.Info("ProfileUpdateEvent triggered");
    }

    public void MarkAllStatesForRefresh() => flags.MarkAll();

    /// <summary>Asking does not clear the flag: the tab calls <see cref="MarkRefreshed"/> once it has reloaded.</summary>
    public bool HasProfileChanged(string stateKey) => flags.IsSet(stateKey);

    public void MarkRefreshed(string stateKey) => flags.Clear(stateKey);
}
