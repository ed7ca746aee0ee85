using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AIStories;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Video;
using Pivran.UI.Lesson;
using static Pivran.Course.StateName;

namespace Pivran.Sessions.Tests;

/// <summary>One afternoon in the whole program, with the built-in host, the real server and the library's lessons.</summary>
public sealed class WalkTests() : StoryTest(classic: false)
{
    const string CloseGame = "CanvasGamePlay/CloseButton", CloseList = "PopupIntroduction/CloseButton";

    [FilmFact]
    public void Every_state_of_the_app_is_reached_and_no_error_is_logged()
    {
        HashSet<StateName> seen = [];
        stage.Stepped += () => seen.Add(World.Find<CourseFSMSystem>()?.CurrentStateName ?? None);
        var changes = stage.Hear<CourseStateChangedChannel>();
        program.Host.Turn(FamilySwitch.Classic, true);
        ArriveAtShelves();

        ReadAndPlay();
        LookAround();
        Learn();
        Go("home_video", HomeVideo);
        program.Host.Turn(FamilySwitch.Classic, false);
        WatchAndListen();
        OpenASample();
        program.Boot();
        ArriveAtShelves();

        seen.UnionWith(changes.Select(change => change.StateName));
        Assert.Empty(Enum.GetValues<StateName>().Except([None, DeepLinkNavigation, .. seen]));
        stage.ExpectNoErrors();
    }

    void ReadAndPlay()
    {
        Download(WithGames);
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.TapWhenThere("PlayButton");
        stage.TapWhenThere(CloseGame);
        stage.TapWhenThere(CloseList);
        stage.TapWhenThere("BackButton");
    }

    void LookAround()
    {
        stage.TapWhenThere("Search");
        stage.ExpectAppState(HomeSearch);
        Go("home_downloaded", HomeDownloaded);
        stage.TapWhenThere("ChallengeButton");
        stage.TapWhenThere("PopupChallengeRules/Sheet/Card/ButtonClose");
        stage.Advance(1);
        stage.TapWhenThere("ButtonClose");
    }

    void Learn()
    {
        Go("home_lesson", HomeLesson);
        stage.TapWhenThere("NextButton");
        stage.Until(() => World.Find("TourHand") is { ActiveInHierarchy: true });
        stage.Tap(World.Find<MapLessonController>()!.GetLessonItem(1)!.Owner);
        stage.Until(() => stage.CanTap(CloseGame));
        var game = World.Find<GameFSMSystem>()!.Owner;
        stage.PlayAtRandom(game, until: () => game.IsDestroyed);
        stage.TapWhenThere(CloseGame);
        stage.TapWhenThere(CloseList);
    }

    void WatchAndListen()
    {
        Go("home_video", HomeVideoV2);
        TapTile<DataVideo>(video => video is not DataInteractiveVideo);
        stage.ExpectAppState(VideoPlaying);
        stage.TapWhenThere("CloseButton");
        TapTile<DataVideo>(video => video is DataInteractiveVideo);
        stage.TapWhenThere(CloseGame);

        Go("home_audiobook", HomeAudioBook);
        var book = TapTile<DataAudioBook>(_ => true);
        stage.Until(() => book.IsDownloaded);
        TapTile<DataAudioBook>(each => each == book);
        stage.Until(() => World.Find<AudioBookPlayer>() is not null);
        stage.Await(program.Host.TakeLeave());
        stage.ExpectAppState(HomeAudioBook);
    }

    void OpenASample()
    {
        stage.TapWhenThere("MyStoriesTab");
        TapTile<DataAIGenStoryItem>(story => story is DataAIGenStoryUi { IsPlaceholder: false });
        stage.TapWhenThere("BackButton");
        Go("home_story", HomeStoryV2);
    }

    void Go(string destination, StateName state)
    {
        stage.Advance(1);
        stage.Await(program.Host.GoTo(destination));
        stage.ExpectAppState(state);
        stage.Advance(2);
    }

    /// <summary>Scrolls the page until such a tile is in reach.</summary>
    T TapTile<T>(Func<T, bool> fits) where T : DataContentItem
    {
        RowCellView<T>? tile = null;
        stage.Until(() =>
        {
            stage.Advance(1);
            tile = World.FindAll<RowCellView<T>>().Find(each => each.Data is { } item && fits(item) && stage.CanTap(each.Owner));
            if (tile is null)
                stage.Drag(new Vector2(520, 300), new Vector2(520, 600), seconds: 1);
            return tile is not null;
        }, what: $"a tile of {typeof(T).Name}");
        var item = tile!.Data!;
        stage.Tap(tile.Owner);
        return item;
    }
}
