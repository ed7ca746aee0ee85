using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Support;

namespace Pivran.Manager.Story.Tests;

/// <summary>The real detail screen. The test plays the detail state: it shows the screen and hears its requests.</summary>
public abstract class DetailTest : IDisposable
{
    protected readonly Stage stage = new();
    protected readonly Parent parent = new();
    protected readonly List<ButtonChannel> asked;

    protected readonly DataStory story = new()
    {
        Id = "12",
        StoryId = "1012",
        Title = "The Red Hen",
        TopicId = "3",
        Level = Home.StoryLevel.B,
        StoryType = Home.Story.StoryType.Static,
        WrittenBy = "The Pivran Storytellers",
        IllustratedBy = "The Pivran Painters",
        IsDownloaded = true,
    };

    protected StoryDetailScreenController screen;

    protected DetailTest()
    {
        _ = stage.Host;
        SoundListenner.EnsureInScene();
        stage.StartDatabase();
        stage.Speak(Stage.Clip("Child", 1));
        Permissions.Platform = parent;
        Languages.Select("en");
        asked = stage.Hear<ButtonChannel>();
    }

    [Flags]
    public enum Done { Nothing = 0, Read = 1, Played = 2, Spoken = 4, All = 7 }

    protected static IScreenService Screens => SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);

    /// <summary>The modes that the screen has asked to open.</summary>
    protected StoryMode[] Opened =>
        [.. asked.Select(button => button.Data).OfType<StoryFunctionData>().Select(data => data.Mode)];

    protected bool WentBack => asked.Exists(button => button.TypeOfButton == TypeButton.BackToStoryFromDetail);

    public void Dispose()
    {
        stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void AddGames(params string[] downloads) => stage.Insert(downloads.Select((download, index) =>
        new StoryActivity { activityId = index + 1, lessonId = 12, orderBy = index, urlDownload = download }));

    protected void Show(Done done = Done.Nothing, bool journey = false, TYPE_PLAY_STORY type = TYPE_PLAY_STORY.STORY_MAIN)
    {
        StoryConfig.SetStoryNewTransection(journey);
        screen = stage.Open<StoryDetailScreenController>("StoryDetailScreenCanvas");
        Screens.ShowScreen(screen, new StoryDetailScreenData { StoryData = story, TypePlayStory = type });
        Give(done);
    }

    /// <summary>The child was in the story, and comes back.</summary>
    protected void Return(Done done, bool withCup = false)
    {
        Screens.HideScreen(screen);
        stage.Step();
        asked.Clear();
        stage.Sounds.Clear();
        Screens.ShowScreen(screen, new StoryDetailScreenData
        {
            IsReturningFromStory = true,
            TypePlayStory = TYPE_PLAY_STORY.STORY_MAIN,
            StoryEndData = new StoryEndData { ShowCup = withCup },
        });
        Give(done);
    }

    protected void Give(Done done)
    {
        screen.SetUserStoryProgression(done.HasFlag(Done.Read), done.HasFlag(Done.Played), done.HasFlag(Done.Spoken));
        stage.Step(2);
    }

    /// <summary>Those of the named objects that a finger can work.</summary>
    protected string Tappable(params string[] names) => string.Join(' ', names.Where(stage.CanTap));

    /// <summary>The names of the objects within which something of that name is shown.</summary>
    protected string Marked(string mark, params string[] names) => string.Join(' ', names.Where(name =>
        screen.Owner.SelfAndDescendants().Exists(part => part.Name == name && part.Find(mark) is { ActiveInHierarchy: true })));
}
