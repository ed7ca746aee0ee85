using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>Asks the detail state for the download of a story of the course.</summary>
public sealed class DownloadButton : DownloadButtonBase
{
    DataStory? currentStoryData;

    public void SetStoryData(DataStory story) => currentStoryData = story;

    protected override void TriggerDownloadRequest()
    {
        if (currentStoryData is not { } story)
            return;

        if (!int.TryParse(story.Id, out var id))
        {
            Log.Error($"Failed to parse story ID: {story.Id}");
            ShowDownloadFailed();
            return;
        }

        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.DownloadStory, CreateDownloadEvent(story, id)));
    }

    static StoryDownloadData CreateDownloadEvent(DataStory story, int id) =>
        new(story.Id, story.StoryId, $"{(int)story.Level}", story.BundleFileName, story.StoryType, GetActivityFileNames(id));

    static List<string> GetActivityFileNames(int storyId) =>
    [
        .. DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyId).activities
            .Select(activity => activity.downloadPath).OfType<string>().Where(path => path != ""),
    ];
}
