using Pivran.Course;
using Pivran.DataRepository;
using Pivran.Game.Helper;
using Pivran.Support.Cheat;
using Pivran.Support.NativeBridge;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class ShellTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_strip_moves_from_the_finished_card_to_the_next_and_can_be_filled_again()
    {
        var shell = OpenShell();
        List<ActivityItem> activities = [new(), new(), new() { type = 2, storyDataJson = "{}" }];
        foreach (var finished in new[] { 0, 1 })
        {
            var (began, hasMoved) = (Clock.Time, false);
            shell.SetActiveTransition(true);
            shell.SetData(activities, finished, () => hasMoved = true);
            Assert.Equal([1, 0.82f], [Card(finished).Scale.X, Card(finished + 1).Scale.X]);

            stage.Until(() => hasMoved);
            stage.Step();

            Assert.InRange(Clock.Time - began, 1, 1.3);
            Assert.Equal([0.82f, 1], [Card(finished).Scale.X, Card(finished + 1).Scale.X]);
            Assert.False(stage.CanTap("CloseButton"));
            shell.SetActiveTransition(false);
        }

        shell.SetActiveTransition(true);
        var strip = World.Find<RecycledList>()!;
        Assert.Equal([745, 745, 375, 745], Enumerable.Range(0, strip.Count).Select(cell => shell.GetCellViewSize(strip, cell)));
        Assert.False(Card(3).ActiveSelf);
        stage.ExpectNoErrors();

        static SceneObject Card(int index) => World.Find<RecycledList>()!.ViewOf(index)!.Owner.Find("Item")!;
    }

    [Fact]
    public void A_second_celebration_completes_at_once_and_one_that_is_cut_short_never_does()
    {
        var shell = OpenShell();
        List<string> completed = [];

        shell.ShowAnimationEndGame(() => completed.Add("first"));
        shell.ShowAnimationEndGame(() => completed.Add("second"));
        stage.Advance(10);
        shell.ShowAnimationEndGame(() => completed.Add("third"));
        stage.Advance(0.5);
        shell.Owner.DestroyNow();
        stage.Advance(10);

        Assert.Equal(["second", "first"], completed);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Only_a_tester_can_skip_a_game(int testersSwitch)
    {
        SimpleStorageHelper.SetIntegerForKey(CheatSystem.KEY_SKIP_ACTIVITY_GAME, testersSwitch);
        stage.Await(SceneBrowser.Start("FeedTheShark"));
        stage.Advance(1);

        Assert.Equal(testersSwitch == 1, stage.CanTap("SkipButton"));
        if (testersSwitch == 0)
            return;

        stage.Tap("SkipButton");
        stage.Until(() => stage.Sounds.Contains("cheer"));
    }

    [Fact]
    public void Closing_a_game_in_the_browser_gives_back_the_second_finger_and_silence()
    {
        stage.Await(SceneBrowser.Start("FeedTheShark"));
        stage.Until(() => !Input.MultiTouch && SoundManager.Instance.isMusicPlaying());
        Clock.TimeScale = 0;

        stage.Tap("CloseButton");
        stage.TapWhenThere("Games");

        Assert.True(Input.MultiTouch);
        Assert.Equal(1, Clock.TimeScale);
        Assert.DoesNotContain(World.FindAll<AudioSource>(), source => source.IsPlaying);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_finished_game_stays_silent_when_the_window_is_restored_and_no_clip_of_it_calls_back()
    {
        stage.StartGame("FeedTheShark");
        stage.Advance(2);
        var calledBack = false;
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PLAY_SOUND, Stage.Clip("word", 1), () => calledBack = true));

        GameCleanup.End(stage.Game);
        stage.Sounds.Clear();
        Runtime.SetPaused(true);
        Runtime.SetPaused(false);
        stage.Advance(20);

        Assert.Empty(stage.Sounds);
        Assert.False(calledBack);
        Assert.True(stage.Game.IsDestroyed);
    }

    [Fact]
    public void Time_that_the_host_has_stopped_stays_stopped()
    {
        stage.StartGame("FeedTheShark");
        AppVisibilityState.StopTime(true);

        GameCleanup.Close(stage.Game);

        Assert.Equal(0, Clock.TimeScale);
    }

    CanvasGamePlayController OpenShell()
    {
        SoundListenner.EnsureInScene();
        return stage.Open<CanvasGamePlayController>(CanvasGamePlayController.Template);
    }
}
