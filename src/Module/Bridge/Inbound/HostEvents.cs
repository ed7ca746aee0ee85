namespace Pivran.Support.NativeBridge.Events;

/// <summary>The host has shown or hidden the module.</summary>
public readonly record struct TarnelVisibilityChangedEvent(bool IsVisible);

public readonly record struct BackgroundMusicSettingChangedEvent(bool IsEnabled);

/// <summary>The host has sent new pictures and texts for the popups.</summary>
public readonly record struct PopupFileConfigUpdatedEvent;

/// <summary>A link to a story interrupts the running content, which should tidy up now.</summary>
public readonly record struct DeepLinkCleanupEvent(int? StoryId, int? ShareStoryId);

/// <summary>Downloaded content was deleted, and its flags in the database are cleared.</summary>
public readonly record struct DownloadStatusResetEvent(DownloadStatusResetType Type);

public enum DownloadStatusResetType
{
    All,
    Story,
    AudioBook,
    Lesson,
}
