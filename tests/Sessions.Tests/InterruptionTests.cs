using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Support;

namespace Pivran.Sessions.Tests;

/// <summary>The host takes the child away in the middle of each step of a story visit.</summary>
public sealed class InterruptionTests : StoryTest
{
    public enum Step { OpenDetail, OpenBook, ExplainBook, OpenGame, NextGame, OpenList, ChooseSpeaking, Journey }

    public static TheoryData<Step> Steps => [.. Enum.GetValues<Step>()];

    [Theory]
    [MemberData(nameof(Steps))]
    public void Whenever_the_host_changes_destination_or_child_only_the_shelves_remain(Step step)
    {
        var story = ReachPlay();
        Consents.Set(Consents.Microphone, true);
        stage.TapWhenThere("BackButton");
        ArriveAtShelves();
        var roots = Roots();
        Action[] changes =
        [
            () => program.Host.GoTo("home_story").Forget(),
            () => program.Host.Choose(Family.Children.Single(child => child != Family.Child)),
            () => program.Host.Line.Send("open_story", new { storyId = 99999 }),
        ];

        foreach (var (turn, wait) in Moments(step).Index())
        {
            SyncStoryHelper.Instance.CompleteListening(story.Id);
            Begin(step);
            wait();
            changes[turn % changes.Length]();
            stage.Step(3);
            ArriveAtShelves();
            stage.Advance(4);

            Assert.Equal(StateName.HomeStory, State);
            Assert.Equal(roots, Roots());
            Assert.False(IsBehindTransition || PopupHelper.Instance.HasActivePopup());
            Assert.Equal(["theme"], Sounding);
            Assert.True(Input.MultiTouch);
        }

        stage.ExpectNoErrors();
    }

    /// <summary>Hidden ones too: a screen that is kept is a leak.</summary>
    static string[] Roots() =>
        [.. World.Roots.Where(root => root.Get<Canvas>() is not null).Select(root => root.Name).Order()];

    /// <summary>Loads take no time on the stage's clock, so the moments in and around them are counted in frames.</summary>
    IEnumerable<Action> Moments(Step step)
    {
        foreach (var frames in new[] { 0, 1, 3 })
            yield return () => stage.Step(frames);
        foreach (var seconds in new[] { 0.3, 1.2, 3.5 })
            yield return () => stage.Advance(seconds);
        if (step is not (Step.OpenBook or Step.OpenGame))
            yield break;

        foreach (var frames in new[] { 0, 2, 5, 9, 14, 22 })
            yield return () =>
            {
                stage.Until(() => World.Find(step == Step.OpenGame ? "CanvasGamePlay" : "StaticStoryScreenCanvas") is not null);
                stage.Step(frames);
            };
    }

    void Begin(Step step)
    {
        StoryConfig.SetStoryNewTransection(step == Step.Journey);
        stage.Tap(CoverOf(WithGames).Owner);
        if (step is Step.OpenDetail or Step.Journey)
            return;

        stage.TapWhenThere(step switch
        {
            Step.OpenBook or Step.ExplainBook => "ReadButton",
            Step.ChooseSpeaking => "SpeakButton",
            _ => "PlayButton",
        });
        if (step == Step.ExplainBook)
        {
            Preferences.Delete(ReaderTooltipKey(Family.Child));
            stage.Until(() =>
            {
                stage.Advance(1);
                if (stage.CanTap("MenuButton") && !Sounding.Any())
                    Swipe();
                return stage.CanTap("NextButton");
            });
        }

        if (step is not (Step.NextGame or Step.OpenList))
            return;

        stage.Until(() => stage.CanTap("CanvasGamePlay/CloseButton"));
        if (step == Step.OpenList)
            stage.Tap("CanvasGamePlay/CloseButton");
        else
            GameEnd.Announce(celebrate: World.Find("OpenQuestion") is not null);
    }
}
