using Pivran.Config;
using Pivran.Course;
using Pivran.Data;
using Pivran.DataRepository;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.Tools;
using Pivran.User;

namespace Pivran.Manager.StoryTool;

/// <summary>
/// Lists every story of the course. A tap opens one in its reader or, in test mode, runs the page checks on it.
/// </summary>
public sealed class StoryToolController : Component, INeedsServer
{
    static readonly TaggedLog log = new("[StoryTool]");

    [Scene] SceneObject loadingOverlay;
    [Scene] StoryListController storyListController;
    [Scene] TextField searchInput;
    [Scene] StoryToolTestRunner testRunner;

    CourseDataManager? courseDataManager;

    [Scene] public StoryReaderWrapper ReaderWrapper { get; private set; }

    public IReadOnlyList<DataStory> AllStories { get; private set; } = [];

    public static int ParseStoryIdOrMax(DataStory story) => int.TryParse(story.StoryId, out var id) ? id : int.MaxValue;

    /// <summary>True when the story can be opened from the disk.</summary>
    public static async Task<bool> EnsureStoryDownloadedAsync(DataStory story)
    {
        if (string.IsNullOrEmpty(Path.GetFileName(story.BundleFileName)))
            return true;

        try
        {
            var path = ContentFiles.For(StaticStorage.StoryDownload.Bundles, story.BundleFileName);
            if (await Worker.Run(() => AssetContainer.IsIntact(path)))
                return true;

            if (CourseInstallConfig.DownloadStoryBundleBaseURL is not { Length: > 0 } baseUrl)
            {
                log.Error("DownloadStoryBundleBaseURL is empty; cannot download story bundle.");
                return false;
            }

            await DownloadHelper.Instance.DownloadFileAsync(baseUrl + story.BundleFileName, path, isPriority: true);
            if (!await Worker.Run(() => AssetContainer.IsIntact(path)))
                throw new InvalidDataException("It has arrived damaged.");
            if (int.TryParse(story.Id, out var id))
                DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.Lesson, id, true);
            return true;
        }
        catch (Exception error)
        {
            log.Error($"Failed to download story bundle for '{story.Title}': {error.Message}");
            return false;
        }
    }

    /// <summary>The tool hides behind the story, and comes back when that closes. False when the story did not open.</summary>
    public async Task<bool> ShowInReader(DataStory story)
    {
        ReaderWrapper.OnClosed = () => Owner.SetActive(true);
        var isOpen = await ReaderWrapper.OpenAsync(story);
        Owner.SetActive(!isOpen);
        return isOpen;
    }

    protected override void OnWake() => Begin().Forget();

    protected override void OnDestroy() => courseDataManager?.Dispose();

    async Task Begin()
    {
        loadingOverlay.SetActive(true);
        courseDataManager = await DevelopmentRun.OpenCourse();
        var stories = await courseDataManager.StoryRepository
            .GetStoriesByPageAsync(UserData.ProfileID, page: null, pageSize: null, DestroyToken);
        AllStories = [.. stories.OrderBy(ParseStoryIdOrMax).ThenBy(story => story.StoryId, StringComparer.Ordinal)];
        storyListController.Picked += OnStoryClicked;
        ApplyFilter(searchInput.Value);
        loadingOverlay.SetActive(false);
        searchInput.Changed += ApplyFilter;
    }

    void ApplyFilter(string term) => storyListController.SetData([.. AllStories.Where(story =>
        new[] { story.Title, story.StoryId, story.Id }
            .Any(text => $"{text}".Contains(term.Trim(), StringComparison.OrdinalIgnoreCase)))]);

    void OnStoryClicked(DataStory story) => OpenStoryAsync(story).Forget();

    async Task OpenStoryAsync(DataStory story)
    {
        loadingOverlay.SetActive(true);
        try
        {
            if (testRunner.IsTestMode)
                await testRunner.TestSingleStoryAsync(story);
            else if (await EnsureStoryDownloadedAsync(story))
                await ShowInReader(story);
        }
        finally
        {
            loadingOverlay.OrNull()?.SetActive(false);
        }
    }
}

public sealed class StoryListController : CardList<DataStory>
{
    public event Action<DataStory>? Picked;

    protected override CardFace Describe(DataStory story, int position) => new($"Title: {story.Title}",
        [$"Lesson ID: {story.Id}", $"ID: {story.StoryId}", $"Level: {story.Level}", $"Type: {story.StoryType}"]);

    protected override void Pick(DataStory story) => Picked?.Invoke(story);
}
