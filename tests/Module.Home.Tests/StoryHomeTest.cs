using Pivran.Course;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Tests.Home;

/// <summary>The module's real scene and story home over a database that the test fills, without the boot.</summary>
public abstract class StoryHomeTest : IDisposable
{
    protected const int LevelA = 4, LevelF = 9;

    protected static readonly Vector2 Middle = new(1080, 500);

    protected readonly Stage stage = new();

    protected StoryHomeTest()
    {
        stage.StartModule();
        stage.StartDatabase();
        Stage.SkipTours(UserData.ProfileID);
        stage.Insert(Enumerable.Range(LevelA, 14).Select(id => new StoryLevel { id = id }));
        stage.HostSends("tarnel_visible", new { visible = true });
        stage.App.Add(StateName.HomeDownloaded, () => new Elsewhere());
        Languages.Select("en");
    }

    protected static StoryScreenController Home => World.Find<StoryScreenController>()!;

    protected static StoryRepository Stories => World.Find<CourseDependency>()!.CourseDataManager.StoryRepository;

    protected static ScreenService Screens => SupportSystem.Find<ScreenService>(SupportSystem.ServiceIDs.ScreenViewService)!;

    /// <summary>The ids in the grid; a placeholder is 0.</summary>
    protected static int[] Shelved => [.. Home.GetAllStories().Select(story => story.IsPlaceholder ? 0 : int.Parse(story.Id))];

    protected RecycledList Shelves => stage.Shown("Shelves").Require<RecycledList>();

    public virtual void Dispose() => stage.Dispose();

    protected static Story Story(int id, int level = LevelA) =>
        new() { id = id, storyId = 1000 + id, name = $"Story {id}", levelId = level, orderBy = id, type = 1 };

    protected static IEnumerable<Story> Many(int count) => Enumerable.Range(1, count).Select(id => Story(id));

    protected static void Go(StateName state) => ObserverManager.TriggerEvent(new StateChannel(state, StateStatus.Start));

    protected static void Leave() => Go(StateName.HomeDownloaded);

    protected void Open(params IEnumerable<object> rows)
    {
        stage.Insert(rows);
        Enter();
    }

    protected void Enter()
    {
        Go(StateName.HomeStory);
        Settle();
    }

    protected void Settle()
    {
        // One curtain may follow another.
        do
        {
            stage.Until(() => !Screens.IsViewShowing);
            stage.Advance(0.6);
        }
        while (Screens.IsViewShowing);
    }

    protected void ScrollToEnd()
    {
        for (var before = -1f; before != Shelves.ScrollPosition;)
        {
            before = Shelves.ScrollPosition;
            stage.Wheel(Middle, 30);
            stage.Advance(1);
        }
    }

    /// <summary>The tile in that place of a grid without a header.</summary>
    protected SceneObject Book(int place) => stage.Shown($"Cell {place / 4 * 4}/Book{place % 4 + 1}");

    protected string TextOf(string name) => stage.Shown(name).Require<Text>().Value;

    sealed class Elsewhere : AsyncFSMState;
}
