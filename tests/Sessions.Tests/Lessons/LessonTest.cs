using Pivran.Course;
using Pivran.Desktop;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager;
using Pivran.Server;
using Pivran.Support;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>
/// The whole program with a course of its own. Stage 1 has nine lessons, stage 4 has three, and the others are empty.
/// Every lesson has two games, and the very first has a story between them.
/// </summary>
public abstract class LessonTest : StoryTest
{
    protected const int FirstLessonId = 9001;

    protected LessonTest(int firstGame = 1003, int secondGame = 1001)
        : this(course => WithOwnLessons(course, [firstGame, secondGame])) { }

    protected LessonTest(Func<CourseContent, CourseContent> arrange) : base(arrange) { }

    protected static MapLessonController Map => World.Find<MapLessonController>()!;

    protected static SyncLessonHelper Recorder => SyncLessonHelper.Instance;

    protected RecycledList Road => stage.Shown("CanvasLesson/Road").Require<RecycledList>();

    protected SceneObject Zur => stage.Shown("Mascot/Layer/Zur");

    protected static SceneObject Node(int index) => Map.GetLessonItem(index)!.Owner;

    /// <summary>The marks that the lesson's node shows.</summary>
    protected static string Look(int index) =>
        string.Join(' ', "Padlock Download Progress Medal Hand".Split(' ').Where(mark => Node(index).Find(mark)!.ActiveSelf));

    /// <summary>As the host does, whatever is on the screen.</summary>
    protected static void GoHome(StateName home) => ObserverManager.TriggerEvent(new StateChannel(home, StateStatus.Start));

    protected void OpenMap(bool withTour = false)
    {
        foreach (var child in Family.Children.Where(_ => !withTour))
            Preferences.SetInt($"tooltip_flow_shown_{child.Id}_{TooltipIds.LessonTooltip}", 1);
        stage.TapWhenThere("LessonsTab");
        ExpectMap();
    }

    protected void ExpectMap() => stage.Until(() =>
        State == StateName.HomeLesson && !IsBehindTransition && World.Find<CharacterZurController>() is { IsFlying: false });

    protected void ChooseStage(int number)
    {
        stage.TapWhenThere("CanvasLesson/TopBar/LevelMenu");
        stage.TapWhenThere(number > 3 ? "TabEarlyReader" : "TabLearnToRead");
        stage.TapWhenThere($"Stage{number}");
        stage.Until(() => IsBehindTransition);
        ExpectMap();
    }

    protected SceneObject ExpectGame()
    {
        stage.Until(() => State == StateName.LessonLearning && stage.CanTap("CanvasGamePlay/CloseButton") && !IsBehindTransition);
        return World.FindAll<GameManager>().Single(manager => manager is not CourseManager).Owner;
    }

    protected void FinishGame()
    {
        ExpectGame();
        ObserverManager.TriggerEvent(new EventChannel(TypeEvent.SkipGame));
        stage.Until(() => State != StateName.LessonLearning);
    }

    protected void LeaveGame()
    {
        ExpectGame();
        stage.Tap("CanvasGamePlay/CloseButton");
        stage.TapWhenThere("PopupIntroduction/CloseButton");
        ExpectMap();
    }

    static CourseContent WithOwnLessons(CourseContent course, int[] gameIds)
    {
        var all = course.Lessons.SelectMany(lesson => lesson.Activity).ToList();
        var story = course.Stories.Single(entry => entry.Name == WithGames);
        ActivityEntry[] games = [.. gameIds.Select(id => all.First(game => game.GameMainId == id))];
        ActivityEntry[] withStory = [games[0], new(0, 0, story.Name, 0) { StoryId = story.Id, StoryData = story }, games[1]];
        return course with { Lessons = [.. Enumerable.Range(0, 12).Select(Lesson)] };

        LessonEntry Lesson(int place) => course.Lessons[0] with
        {
            Id = FirstLessonId + place,
            OrderBy = place + 1,
            Levels = [place < 9 ? 40 : 43],
            Activity = [.. (place == 0 ? withStory : games).Select((activity, order) =>
                activity with { ActivityId = place * 10 + order + 1, LessonId = FirstLessonId + place, OrderBy = order + 1 })],
        };
    }
}
