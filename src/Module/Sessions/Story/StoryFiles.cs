using Pivran.Config;
using Pivran.Data;
using Pivran.DataRepository;
using Pivran.Manager.Home.Downloaded;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>A downloaded story on the disk and in memory.</summary>
static class StoryFiles
{
    /// <summary>Lets go of the pictures and sounds that the story's screens have loaded.</summary>
    public static void Unload(DataStory story)
    {
        if (Files.TryWithin(StaticStorage.StoryDownload.Bundles, story.BundleFileName, out var bundle))
            AssetBundleHelper.Instance.UnloadBundle(bundle);
    }

    /// <summary>A single damaged picture would otherwise leave its page empty at every reading.</summary>
    public static Task<bool> AreDamaged(DataStory story) => Worker.Run(() =>
        Files.TryWithin(StaticStorage.StoryDownload.Bundles, story.BundleFileName, out var bundle)
        && ContentFiles.IsDamaged(bundle));

    /// <summary>Offers the story's download again, which fetches whatever is missing or damaged and keeps the rest.</summary>
    public static void ForgetDownload(DataStory story, StoryRepository stories)
    {
        story.IsDownloaded = false;
        stories.GetById(story.Id)?.IsDownloaded = false;
        stories.NotifyDataChanged(story.Id);
        if (!int.TryParse(story.Id, out var id))
            return;

        DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.Story, id, false);
        DataRepositoryHelper.Instance.UpdateReadingChallengeStoryDownloadStatus(id, false);
        DownloadedDirtyFlags.MarkStoryDirty();
    }
}
