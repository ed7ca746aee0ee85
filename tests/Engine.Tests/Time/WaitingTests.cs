namespace Pivran.Engine.Tests;

public sealed class WaitingTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> calls = [];

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0f)]
    [InlineData(0.3f)]
    [InlineData(0.7f)]
    [InlineData(2f)]
    public void A_tween_a_routine_and_a_wait_of_one_length_end_in_one_frame_in_that_order(float seconds)
    {
        var waiting = Later();
        Host().StartRoutine(After(seconds, "routine"));
        new SceneObject("thing").MoveTo(Vector2.One, seconds).OnComplete(() => calls.Add("tween"));
        Assert.Empty(calls);

        stage.Until(() => calls.Count > 0);

        Assert.Equal(["tween", "routine", "wait"], calls);
        Assert.Equal(Math.Max(seconds, Stage.FrameSeconds), Clock.Time, 0.001);

        async Task Later()
        {
            await Wait.Seconds(seconds);
            calls.Add("wait");
        }
    }

    [Fact]
    public void A_wait_that_begins_as_the_computer_wakes_up_is_not_prolonged_by_its_sleep()
    {
        Task? wait = null;
        stage.RunFrame = elapsed =>
        {
            wait ??= Wait.RealSeconds(1);
            FrameLoop.Step(elapsed);
        };
        stage.FrameLength = 8 * 60 * 60;
        stage.Step();
        Assert.False(wait!.IsCompleted);

        stage.FrameLength = Stage.FrameSeconds;
        stage.Await(wait, seconds: 2);
    }

    [Fact]
    public void Hiding_ends_a_routine_for_good_but_switching_off_its_component_does_not()
    {
        Component hidden = Host(), switchedOff = Host();
        hidden.StartRoutine(After(1, "hidden"));
        switchedOff.StartRoutine(After(1, "switched off"));

        hidden.Owner.SetActive(false);
        hidden.Owner.SetActive(true);
        switchedOff.Enabled = false;
        stage.Advance(2);

        Assert.Equal(["switched off"], calls);
    }

    [Fact]
    public void A_routine_that_stops_all_runs_to_its_next_wait_and_later_ones_live()
    {
        var host = Host();
        host.StartRoutine(After(0.5f, "earlier"));
        host.StartRoutine(Stopper());
        stage.Advance(1);

        Assert.Equal(["ran on", "later"], calls);

        IEnumerator<Yield> Stopper()
        {
            yield return Yield.For(After(0.1f, null));
            host.StopAllRoutines();
            calls.Add("ran on");
            host.StartRoutine(After(0.1f, "later"));
            yield return Yield.Frame;
            calls.Add("never");
        }
    }

    [Fact]
    public void Scale_zero_stands_game_time_still_and_a_long_pause_counts_as_a_short_frame()
    {
        Task game = Wait.Seconds(1), real = Wait.RealSeconds(1);
        Clock.TimeScale = 0;
        stage.Advance(2);
        Assert.Equal((false, true), (game.IsCompleted, real.IsCompleted));

        Clock.TimeScale = 1;
        FrameLoop.Step(600);
        Assert.False(game.IsCompleted);
    }

    [Fact]
    public void A_cancelled_wait_ends_at_its_next_test_with_the_token()
    {
        using var source = new CancellationTokenSource();
        var waiting = Wait.Until(() => false, source.Token);
        source.Cancel();
        Assert.False(waiting.IsCompleted);

        var ended = Assert.ThrowsAny<OperationCanceledException>(() => stage.Await(waiting));
        Assert.Equal(source.Token, ended.CancellationToken);
    }

    [Fact]
    public void Failed_work_resumes_on_the_main_thread_and_takes_none_of_the_stages_time()
    {
        Assert.True(stage.Await(Fails()));
        Assert.Equal(0, Clock.Time);

        static async Task<bool> Fails()
        {
            await Assert.ThrowsAsync<FormatException>(() => Worker.Run(() => int.Parse("no number")));
            return MainThread.IsCurrent;
        }
    }

    static Component Host() => new SceneObject("host").Add<AudioSource>();

    IEnumerator<Yield> After(float seconds, string? call)
    {
        yield return Yield.Seconds(seconds);
        if (call is not null) calls.Add(call);
    }
}
