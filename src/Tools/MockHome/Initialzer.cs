using Pivran.Config;
using Pivran.Data;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Services;
using Pivran.Manager.Home.Story;
using Pivran.Tools;
using Pivran.User;

namespace Pivran.Manager.Home;

/// <summary>Starts a development run without a host, and fills the story screens from the local database.</summary>
public sealed class Initialzer : VobliSingleton<Initialzer>, INeedsServer
{
    const int GridSize = 100, FeedSize = 20;
    const string LookBack = "look_back";

    [Scene] ControllerStory controllerStory;
    [Scene] CourseStoryScreenController courseStoryScreenController;

    public CourseDataManager? CourseDataManager { get; private set; }

    StoryRepository Stories => CourseDataManager!.StoryRepository;

    /// <summary>The stories with activities that are recommended for the first level.</summary>
    public async Task LoadStoryScreen() => controllerStory.LoadData(
        await Stories.GetRecommendedStoriesAsync(UserData.ProfileID, (int)StoryLevel.A, 0, GridSize,
            DestroyToken, [StoryType.AI]),
        headerTitle: null);

    /// <summary>A feed with every kind of tile: an event, stories, "see more" and topics.</summary>
    public async Task LoadCourseStoryScreen()
    {
        var stories = await Stories.GetStoriesByPageAsync(UserData.ProfileID, 1, FeedSize, DestroyToken);
        var topics = DataFeedSectionFactory.CreateTopicSection(
            await CourseDataManager!.UserDataManager.GetTopicsAsync(DestroyToken));
        topics.SectionTypeIdentifier = "TopicStory";
        var forYou = Section("StoryForYou");
        forYou.Items.Insert(0, DataFeedSectionFactory.CreateEventModel([new(LookBack, "LookBack")], LookBack));
        courseStoryScreenController.SetData([forYou, Section("AIBuddy"), topics]);

        DataFeedSection Section(string type)
        {
            var section = DataFeedSectionFactory.CreateStorySection(stories, searchQuery: "");
            section.SectionTypeIdentifier = type;
            section.Items.Add(new SeeMoreModel());
            return section;
        }
    }

    protected override void OnWake()
    {
        HomeConfig.SetCurrentVersion(HomeUIVersion.V2);
        base.OnWake();
        if (Existing == this)
            Begin().Forget();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CourseDataManager?.Dispose();
    }

    void ShowFeed()
    {
        if (CourseDataManager is null)
            return;

        controllerStory.Owner.GetInParents<StoryScreenController>()?.Owner.SetActive(false);
        courseStoryScreenController.Owner.SetActive(true);
        courseStoryScreenController.Initialize(CourseDataManager);
        LoadCourseStoryScreen().Forget();
    }

    async Task Begin()
    {
        CourseDataManager = await DevelopmentRun.OpenCourse();
        await LoadStoryScreen();
    }
}
