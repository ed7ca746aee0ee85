using Pivran.Course;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;
using Kind = Pivran.DataRepository.ContentType;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>
/// Deletes downloads, clears their flags and tells the bus. A file that cannot be deleted is logged and stops nothing.
/// The child's progress is never touched.
/// </summary>
static class DownloadRemover
{
    const string StoryTag = "[DownloadedStoryItem]", AudioBookTag = "[DownloadedAudioBookItem]";

    static readonly TaggedLog log = new(AudioBookTag);

    static DataRepositoryHelper Database => DataRepositoryHelper.Instance;

    public static void Remove(DataStory story)
    {
        if (!int.TryParse(story.Id, out var id))
            return;

        TryDeleteStoryActivities(id);
        Delete(DownloadedFiles.BundleOf(story.BundleFileName),
            $"{StoryTag} Failed to delete story bundle: {story.BundleFileName} | ");
        Delete(DownloadedFiles.VideoOf(id), $"{StoryTag} Failed to delete the video of story {id} | ");

        Database.UpdateDownloadStatus(Kind.Story, id, false);
        Database.UpdateReadingChallengeStoryDownloadStatus(id, false);
        story.IsDownloaded = false;
        DownloadedDirtyFlags.MarkStoryDirty();
        ObserverManager.TriggerEvent(new DownloadedItemRemovedEvent(story.Id, Kind.Story));
    }

    public static void Remove(DataAudioBook book)
    {
        if (!int.TryParse(book.Id, out var id))
            return;

        var file = DownloadedFiles.AudioOf(book.AudioPath);
        if (Delete(file, $"{AudioBookTag} Failed to delete audio book audio: "))
            log.Info($"Successfully deleted audio book audio: {file}");

        Database.UpdateDownloadStatus(Kind.AudioBook, id, false);
        book.IsDownloaded = false;
        DownloadedDirtyFlags.MarkAudioBookDirty();
        ObserverManager.TriggerEvent(new DownloadedItemRemovedEvent(book.Id, Kind.AudioBook));
    }

    public static void RemoveAllStories()
    {
        DeleteFolders(StoryDownload.Activitys, StoryDownload.Bundles, StoryDownload.Videos, StoryDownload.Words);
        Database.ResetStoryDownloadStatus();
        ObserverManager.TriggerEvent(new DownloadStatusResetEvent(DownloadStatusResetType.Story));
    }

    public static void RemoveAllAudioBooks()
    {
        DeleteFolders(AudioBookDownload.AudioFiles);
        Database.ResetAudioBookDownloadStatus();
        ObserverManager.TriggerEvent(new DownloadStatusResetEvent(DownloadStatusResetType.AudioBook));
    }

    static void TryDeleteStoryActivities(int id) => Attempt.To(
        $"{StoryTag} TryDeleteStoryActivities error for story {id}: ", () => DownloadedFiles.ActivitiesOf(id).ForEach(Delete));

    static void Delete(DownloadedFiles.ActivityFiles activity)
    {
        Delete(activity.Zip, $"{StoryTag} Failed to delete activity zip: {activity.Zip} | ");
        foreach (var folder in activity.Extracts)
            Delete(folder, $"{StoryTag} Failed to delete activity extract folder: {folder} | ");
    }

    static void DeleteFolders(params string[] folders)
    {
        foreach (var folder in folders)
            Attempt.To("[DownloadScreenController] Error deleting all downloaded items: ", () => Files.Delete(folder));
    }

    static bool Delete(string? path, string failure)
    {
        try
        {
            if (path is not null)
                Files.Delete(path);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DebugPivran.LogWarning(() => failure + error.Message);
            return false;
        }
    }
}
