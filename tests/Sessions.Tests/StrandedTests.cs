using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Manager.Story.Shared;
using Pivran.Model;
using Pivran.Support;
using Pivran.UI.Lesson;
using PivranBase.Observer;
using static Pivran.Course.StateName;

namespace Pivran.Sessions.Tests;

/// <summary>Whatever fails in a state of the app, the child is told, and gets back to a home.</summary>
public sealed class StrandedTests() : StoryTest(classic: false)
{
    /// <summary>All but those of the boot, which has a screen of its own.</summary>
    static IEnumerable<StateName> States => Enum.GetValues<StateName>().Except(
        [StateName.None, DeepLinkNavigation, CheckInitSystem, GetDataFlutter, CheckUpdateData]);

    /// <summary>These show nothing through the screen service. What they do show is broken in their own tests.</summary>
    static StateName[] WithoutScreen =>
        [ReadingChallenge, AudioBookPlaying, LessonPrepareData, LessonListActivity, StoryListActivity];

    [Fact]
    public void A_screen_that_fails_strands_nobody()
    {
        var book = World.FindAll<RowCellViewStory>().First(tile => tile.Data is { IsPlaceholder: false }).Data!;
        foreach (var state in States.Except(WithoutScreen))
        {
            var isBroken = stage.BreakNextScreen();
            Enter(state, state switch
            {
                StoryDetail => book,
                StoryLearning => new StoryFunctionData { StoryData = book, Mode = StoryMode.Reading },
                AIGenStoryDetail => new AIGenStory { Id = "1", Title = "Pip" },
                VideoPlaying => new DataVideo { Id = "1", Title = "A film" },
                InteractiveVideoPlaying => new DataInteractiveVideo { Id = "1", Title = "A quiz" },
                LessonLearning => new LearningLesson(1, 1, [], 1, 0, new SceneObject("game"), null, 1),
                _ => null,
            });

            ExpectMessageAndWayOn(state);
            Assert.True(isBroken(), $"{state} has shown no screen.");
        }
    }

    [Fact]
    public void Content_that_is_entered_with_the_wrong_thing_says_so_and_leads_back()
    {
        foreach (var state in States.Where(state => !CourseManager.IsHomeState(state) && state != ReadingChallenge))
        {
            Enter(state, "nonsense");

            ExpectMessageAndWayOn(state);
        }
    }

    static void Enter(StateName state, object? data) => ObserverManager.TriggerEvent(state == LessonLearning
        ? new StateChannel(LessonPrepareData, StateStatus.Finish, data)
        : new StateChannel(state, StateStatus.Start, data));

    void ExpectMessageAndWayOn(StateName state)
    {
        var button = "";
        stage.Until(() => !IsBehindTransition && (stage.CanTap(button = "OkButton") || stage.CanTap(button = "AgainButton")),
            what: $"the message of {state}");
        stage.Tap(button);
        stage.Until(
            () => CourseManager.IsHomeState(State) && !IsBehindTransition && !PopupHelper.Instance.IsBusy()
                && World.FindAll<ScreenServiceController>().Exists(screen => screen.Owner.ActiveInHierarchy),
            what: $"the way on from {state}");
    }
}
