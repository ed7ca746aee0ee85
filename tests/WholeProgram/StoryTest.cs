using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Server;
using Pivran.Support;

namespace Pivran.Testing;

/// <summary>The whole program at the shelves, with plain buttons for the journey, and what a child does from there on.</summary>
public abstract class StoryTest : IDisposable
{
    /// <summary>In these tests its games are Feed the shark and then Open question.</summary>
    protected const string WithGames = "The Cat's Flying Hat";

    /// <summary>Closes the notice that nothing can be saved, which may open over any screen.</summary>
    protected const string StorageNotice = "PopupNetworkError/Card/OkButton";

    protected readonly WholeProgram program = new();

    /// <param name="arrange">Changes the course before the program gets to see it.</param>
    /// <param name="withStreak">With it, the day's first story opens a popup over the shelves.</param>
    /// <param name="classic">The classic shelves hold every story in one grid, where <see cref="CoverOf"/> finds it.</param>
    protected StoryTest(Func<CourseContent, CourseContent>? arrange = null, bool withStreak = false, bool classic = true)
    {
        FamilySwitch.Classic.IsOn = classic;
        FamilySwitch.Streak.IsOn = withStreak;
        var main = arrange?.Invoke(TestServer.Library.Main) ?? TestServer.Library.Main;
        foreach (var course in new[] { main, TestServer.Library.Challenge })
            program.Server.Publish(course with { Stories = [.. course.Stories.Select(GiveTwoGames)] });
        program.Boot();
        foreach (var child in Family.Children)
            Preferences.SetInt(ReaderTooltipKey(child), 1);
        ArriveAtShelves();
    }

    protected Stage stage => program.Stage;

    protected StateName State => stage.App.CurrentStateName;

    static StateName StoryHome => FamilySwitch.Classic.IsOn ? StateName.HomeStory : StateName.HomeStoryV2;

    protected static bool IsBehindTransition => World.Find<TransitionScreenView>() is not null;

    protected static IEnumerable<string> Sounding =>
        World.FindAll<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip?.Name ?? source.Owner.Name);

    public virtual void Dispose() => program.Dispose();

    /// <summary>Set once the child has seen the tooltip that explains the book.</summary>
    protected static string ReaderTooltipKey(Child child) => $"tooltip_flow_shown_{child.Id}_{TooltipIds.StoryControlTooltip}";

    /// <summary>As a disk does that loses one bit: the archive still opens, but one of its files is spoilt.</summary>
    protected static void Spoil(string archive)
    {
        var bytes = File.ReadAllBytes(archive);
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(archive, bytes);
    }

    protected void ArriveAtShelves()
    {
        stage.Until(() => State == StoryHome && Covers().Any(stage.CanTap), what: "the shelves");
        StoryConfig.SetStoryNewTransection(false);
    }

    /// <summary>Scrolls until the story's cover is in reach.</summary>
    protected RowCellViewStory CoverOf(string title)
    {
        var shelves = stage.Shown("Shelves").Require<RecycledList>();
        RowCellViewStory? cover = null;
        stage.Until(() =>
        {
            cover = World.FindAll<RowCellViewStory>().Find(tile => tile.Data?.Title == title && stage.CanTap(tile.Owner));
            if (cover is null)
                shelves.ScrollPosition = shelves.NormalizedPosition < 1 ? shelves.ScrollPosition + 300 : 0;
            return cover is not null;
        }, what: $"the cover of {title}");
        return cover!;
    }

    protected bool CoverShowsRead(string title) => CoverOf(title).Owner.Find("TagCompleted")!.ActiveSelf;

    protected DataStory OpenDetail(string title)
    {
        var cover = CoverOf(title);
        var story = cover.Data!;
        stage.Tap(cover.Owner);
        stage.Until(() => World.Find<BaseStoryDetailScreenController>() is not null);
        return story;
    }

    protected DataStory Download(string title)
    {
        var story = OpenDetail(title);
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => story.IsDownloaded);
        return story;
    }

    protected void Swipe() => stage.Drag(new Vector2(1500, 500), new Vector2(700, 500));

    /// <summary>Listens to each page and turns it, until the book has closed. Gives the number of pages.</summary>
    protected int ReadToTheEnd()
    {
        stage.Until(() => World.Find<PictureBookController>() is not null && !IsBehindTransition);
        var book = World.Find<PictureBookController>()!;
        bool IsActing() => book.Owner.GetAllInChildren<PageAnimationView>().Exists(animation => animation.IsPlaying);
        var pages = 0;
        for (var swipes = 0; swipes < 100 && State == StateName.StoryLearning; swipes++)
        {
            stage.Advance(0.3);
            stage.Until(() => !Sounding.Any() && !book.Book.IsTurning && !IsActing());
            stage.Advance(0.3);
            if (Array.Find(["NextButton", StorageNotice], stage.CanTap) is { } button)
            {
                stage.Tap(button);
                continue;
            }

            pages = book.CurrentPaper + 1;
            Swipe();
            stage.Advance(0.7);
        }

        Assert.NotEqual(StateName.StoryLearning, State);
        return pages;
    }

    /// <summary>Downloads the story with games and has it count as read, so that Play can be tapped.</summary>
    protected DataStory ReachPlay()
    {
        StoryLearningHelperProvider.GetHelper(TYPE_PLAY_STORY.STORY_MAIN).CompleteListening(CoverOf(WithGames).Data!.Id);
        return Download(WithGames);
    }

    protected SceneObject ExpectGame(string name)
    {
        stage.Until(() => World.Find(name) is not null && stage.CanTap("CanvasGamePlay/CloseButton"), what: name);
        return World.Find(name)!;
    }

    /// <summary>From now on the template at that address cannot be loaded.</summary>
    protected void Damage(string template) => stage.AddFiles(($"Damaged/{template}.scene", "damaged"));

    /// <summary>Lets every write into the table fail, as a full disk would.</summary>
    protected void Refuse(string table) => stage.Database.Execute(
        "CREATE TRIGGER refusal BEFORE INSERT ON " + table + " BEGIN SELECT RAISE(ABORT, 'refused'); END");

    /// <summary>A folder takes the place of a file in every activity, which can then not be written, as on a full disk.</summary>
    protected static void KeepFromUnpacking(string zips, string extracts)
    {
        Files.Delete(extracts);
        foreach (var zip in Directory.GetFiles(zips))
            Directory.CreateDirectory(Path.Combine(extracts, Path.GetFileName(zip), "config.json"));
    }

    protected void StopRefusing() => stage.Database.Execute("DROP TRIGGER refusal");

    protected void ExpectMessage(OpenFailure reason)
    {
        stage.Until(() => stage.CanTap("OkButton") && !IsBehindTransition);
        stage.Shown($"Reasons/{reason}");
        stage.Tap("OkButton");
        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    /// <summary>The family is told what to do, too, before that message or after it.</summary>
    protected void ExpectMessageOfFullDisk(OpenFailure reason)
    {
        stage.Until(() => stage.CanTap("OkButton") && !IsBehindTransition);
        var isToldFirst = stage.CanTap(StorageNotice);
        if (isToldFirst)
            stage.Tap(StorageNotice);
        ExpectMessage(reason);
        if (!isToldFirst)
            stage.TapWhenThere(StorageNotice);
    }

    /// <summary>The properties of the learning events of that name, in the order in which the host got them.</summary>
    protected List<JToken> Events(string name)
    {
        stage.Step(2);
        return [.. program.Payloads("push_event").Where(sent => $"{sent["event_name"]}" == name)
            .Select(sent => sent["custom_properties"]!)];
    }

    /// <summary>Those properties of each such event, as one line for each.</summary>
    protected string[] Events(string name, params string[] properties) =>
        [.. Events(name).Select(sent => string.Join(' ', properties.Select(property => sent[property])))];

    /// <summary>The library's own choice of games for a story changes as games are added.</summary>
    static StoryEntry GiveTwoGames(StoryEntry story)
    {
        var library = TestServer.Library.Main;
        var all = library.Lessons.SelectMany(lesson => lesson.Activity).Concat(library.Stories.SelectMany(any => any.Activity));
        if (story.Name != WithGames) return story;

        // Without a new version the device would keep the story's games as they were.
        return story with { Activity = [Borrow(1003, 1), Borrow(1001, 2)], Version = story.Version + 1 };

        ActivityEntry Borrow(int game, int place) =>
            all.First(activity => activity.GameMainId == game) with { ActivityId = place, LessonId = story.Id, OrderBy = place };
    }

    static IEnumerable<SceneObject> Covers() =>
        World.FindAll<RowCellViewStory>().Where(cover => cover.Data is { IsPlaceholder: false }).Select(cover => cover.Owner);
}
