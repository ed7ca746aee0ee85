using Pivran.Course;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class LastPictureTests() : HomesTest
{
    readonly List<string> empty = [];

    [Fact]
    public void No_first_opening_shows_an_empty_screen()
    {
        WatchForEmptyScreens();
        Download(WithGames);
        stage.TapWhenThere("ReadButton");
        stage.Until(() => World.Find<PictureBookController>() is not null && !IsBehindTransition);
        GoTo("home_story", StateName.HomeStory);
        stage.TapWhenThere("ChallengeButton");
        stage.TapWhenThere("PopupChallengeRules/Sheet/Card/ButtonClose");
        stage.TapWhenThere("ButtonClose");
        GoTo("home_video", StateName.HomeVideo);
        GoTo("home_audiobook", StateName.HomeAudioBook);
        GoTo("home_lesson", StateName.HomeLesson);

        Assert.Empty(empty);
        Assert.Null(World.Find(nameof(LastPicture)));
    }

    [Fact]
    public void Nor_does_a_story_inside_a_lesson_or_the_list_of_activities()
    {
        GoTo("home_lesson", StateName.HomeLesson);
        var (lesson, activities) = TestServer.Library.Main.Lessons
            .Select(lesson => (lesson.Id, DataRepositoryHelper.Instance.GetActivitiesByLessonId(lesson.Id)))
            .First(lesson => lesson.Item2.activities.Exists(activity => activity.IsStoryActivity()));
        var position = activities.activities.FindIndex(activity => activity.IsStoryActivity());
        WatchForEmptyScreens();

        ObserverManager.TriggerEvent(new StateChannel(
            StateName.LessonPrepareData, StateStatus.Start, new PrepareLearningLesson(lesson, 1, position, activities)));
        stage.TapWhenThere("BackButton");
        stage.TapWhenThere("PopupIntroduction/CloseButton");

        Assert.Empty(empty);
    }

    [Fact]
    public void Nor_does_a_boot_that_ends_at_the_challenge()
    {
        WatchForEmptyScreens();

        program.Host.Line.Send("deep_link", new { deepLinkType = "reading_challenge" });
        stage.TapWhenThere("PopupChallengeRules/Sheet/Card/ButtonClose");

        Assert.Empty(empty);
    }

    void WatchForEmptyScreens() => stage.Stepped += () =>
    {
        if (Stage.IsScreenEmpty())
            empty.Add($"{State} in frame {Clock.Frame}");
    };
}
