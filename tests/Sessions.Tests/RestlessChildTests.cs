using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Story.Shared;
using Pivran.Support;

namespace Pivran.Sessions.Tests;

/// <summary>A child who taps twice, uses two fingers and never waits.</summary>
public sealed class RestlessChildTests : StoryTest
{
    /// <summary>What leads a step nearer to the shelves, the innermost first.</summary>
    static readonly string[] WaysOut =
    [
        "No", "CloseSettings", "NextButton", "OkButton", "CloseButton", "ConfirmButton", "EndButton", "MenuButton",
        "ButtonFinish", "ButtonHome", "BackButton",
    ];

    [Theory]
    [InlineData("SpeakButton")]
    [InlineData("ReadButton")]
    [InlineData("BackButton")]
    public void The_choice_of_a_speaking_mode_never_follows_the_child_to_another_screen(string secondFinger)
    {
        ReachPlay();
        Consents.Set(Consents.Microphone, true);
        stage.Until(() => stage.CanTap("SpeakButton"));

        TapTogether(stage.PointOf("SpeakButton"), stage.PointOf(secondFinger));
        if (secondFinger == "SpeakButton")
            stage.TapWhenThere("NormalSpeakingButton");
        stage.Until(() => State != StateName.StoryDetail && !IsBehindTransition);
        stage.Advance(3);

        Assert.Null(World.Find<PopupSpeakingModeSelection>());
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Whatever_was_tapped_one_screen_shows_and_taps_lead_back_to_the_shelves(int seed, bool onJourney)
    {
        var chance = new Random(seed);
        ReachPlay();
        Consents.Set(Consents.Microphone, true);
        LeaveByTaps();
        for (var visit = 0; visit < 4; visit++)
        {
            StoryConfig.SetStoryNewTransection(onJourney);
            stage.Tap(CoverOf(WithGames).Owner);
            for (var move = 0; move < 50 && State != StateName.HomeStory; move++)
            {
                Fidget(chance);
                ExpectOneScreen();
            }

            LeaveByTaps();
            stage.Advance(3);
            Assert.False(IsBehindTransition || PopupHelper.Instance.HasActivePopup());
            Assert.Equal(["theme"], Sounding);
            Assert.True(Input.MultiTouch);
        }

        // This computer has no microphone.
        Assert.All(stage.Errors, error => Assert.Contains("OnErrorRecord", error));
    }

    /// <summary>Both fingers come down in one frame and lift in the next.</summary>
    void TapTogether(Vector2 first, Vector2 second)
    {
        InputQueue.Press(1, first);
        InputQueue.Press(2, second);
        stage.Step();
        InputQueue.Release(1, first);
        InputQueue.Release(2, second);
        stage.Step();
    }

    void Fidget(Random chance)
    {
        // The ways back are rarely taken, or the child would never get far in. Nobody consents to a film.
        var mayLeave = chance.Next(8) == 0;
        var points = World.FindAll<Control>().Select(control => control.Owner)
            .Where(target => target.Name != "Yes" && !target.Name.Contains("Setting"))
            .Where(target => mayLeave || target.Name is not ("BackButton" or "ButtonHome"))
            .Where(stage.CanTap).Select(Stage.Reach).OfType<Vector2>().DefaultIfEmpty(Screen.Size / 2).ToArray();
        var (point, other) = (points[chance.Next(points.Length)], points[chance.Next(points.Length)]);
        switch (chance.Next(7))
        {
            case 0:
                stage.Tap(point);
                stage.Step(chance.Next(8));
                if (State != StateName.HomeStory)
                    stage.Tap(point);
                break;
            case 1:
                TapTogether(point, other);
                break;
            case 2:
                stage.Tap(point);
                program.Host.Line.Send("app_status", new { status = "unfocus" });
                stage.Advance(2);
                program.Host.Line.Send("app_status", new { status = "focus" });
                break;
            case 3:
                Swipe();
                break;
            case 4 when stage.CanTap("CanvasGamePlay/CloseButton"):
                GameEnd.Announce(celebrate: chance.Next(2) == 0);
                break;
            default:
                stage.Tap(point);
                break;
        }

        stage.Advance(chance.GetItems([0, 0.05, 0.4, 1, 3], 1)[0]);
    }

    void ExpectOneScreen()
    {
        Assert.True(State == StateName.StoryDetail || World.Find<BaseStoryDetailScreenController>() is null);
        Assert.True(State == StateName.StoryLearning || World.Find<BaseStoryController>() is null);
        Assert.True(State == StateName.StoryLearning || World.Find<CanvasGamePlayController>() is null);
    }

    void LeaveByTaps()
    {
        stage.Until(() =>
        {
            stage.Advance(0.6);
            if (State != StateName.HomeStory && WaysOut.FirstOrDefault(stage.CanTap) is { } wayOut)
                stage.Tap(wayOut);
            return State == StateName.HomeStory;
        }, what: "the way out");
        ArriveAtShelves();
    }
}
