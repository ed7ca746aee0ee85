namespace Pivran.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly Stage stage = new();
    readonly SceneObject thing = new("thing");
    readonly List<string> calls = [];

    float X => thing.LocalPosition.X;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Every_ease_is_an_unbroken_curve_from_start_to_end()
    {
        foreach (var ease in Enum.GetValues<Ease>())
            for (var step = 0; step < 2000; step++)
                Assert.True(Math.Abs(ease.At((step + 1) / 2000f) - ease.At(step / 2000f)) < 0.04, $"{ease} jumps at step {step}");
    }

    [Theory]
    [InlineData(Ease.OutBack, 0.58f, 1.1f)]
    [InlineData(Ease.InOutBack, 0.76f, 1.1f)]
    [InlineData(Ease.InOutElastic, 0.6125f, 1.105f)]
    public void Eases_overshoot_as_the_standard_curves_do(Ease ease, float time, float share) =>
        Assert.Equal(share, ease.At(time), 0.005f);

    [Fact]
    public void A_move_by_speed_takes_its_own_time_in_a_sequence()
    {
        var sequence = new Sequence().Then(thing.MoveLocalXTo(100, 200).BySpeed()).Then(() => calls.Add("there"));

        stage.Advance(0.5);

        Assert.Equal((100, "there", false), (X, calls.SingleOrDefault(), sequence.IsActive));
    }

    [Fact]
    public void A_linked_tween_ends_when_its_object_is_hidden_and_shown_again_within_one_frame()
    {
        var pulse = thing.ScaleTo(2, 1).Looped(Tween.Forever).KilledOnDisable(thing);
        stage.Step();

        thing.SetActive(false);
        thing.SetActive(true);
        stage.Step();

        Assert.False(pulse.IsActive);
    }

    [Fact]
    public void A_delayed_tween_starts_from_where_the_thing_is_then_eases_out_and_ends_exactly()
    {
        thing.MoveLocalXTo(0.1f, 1).Delayed(0.5f);
        stage.Advance(0.4);
        thing.LocalPosition = new(100.1f, 7);

        stage.Advance(0.6);
        Assert.Equal(25.1f, X, 0.01f);
        stage.Advance(0.5);
        Assert.Equal(new Vector2(0.1f, 7), thing.LocalPosition);
    }

    [Theory]
    [InlineData(LoopMode.Restart, 25, 100)]
    [InlineData(LoopMode.ThereAndBack, 75, 0)]
    [InlineData(LoopMode.AddOn, 125, 200)]
    public void Loops_repeat_return_or_add_on(LoopMode mode, float inSecondLoop, float atEnd)
    {
        var tween = thing.MoveLocalXTo(100, 1).Eased(Ease.Linear).Looped(2, mode).OnLoop(Note("loop")).OnComplete(Note("done"));
        stage.Advance(1.25);
        Assert.Equal(inSecondLoop, X, 0.01f);
        Assert.Equal(0.625f, tween.ElapsedShare, 0.001f);

        stage.Advance(0.75);
        Assert.Equal(atEnd, X);
        Assert.Equal(["loop", "loop", "done"], calls);
    }

    [Fact]
    public void A_tween_without_duration_writes_at_once_unless_it_is_put_off()
    {
        thing.ScaleTo(2, 0).OnComplete(Note("done"));
        new Sequence().Wait(1).Then(thing.MoveLocalXTo(5, 0));
        thing.RotateTo(90, 0).Delayed(1);
        Assert.Equal((2, 0, 0, 0), (thing.Scale.X, X, thing.Rotation, calls.Count));

        stage.Advance(1);
        Assert.Equal((5, 90, 1), (X, thing.Rotation, calls.Count));
    }

    [Fact]
    public void A_looping_sequence_replays_its_parts_and_calls()
    {
        new Sequence()
            .Then(Note("first")).Then(thing.MoveLocalXTo(10, 0.5f)).With(thing.ScaleTo(3, 1))
            .Then(thing.MoveLocalXTo(30, 1).Eased(Ease.Linear)).Then(Note("last"))
            .Looped(2).OnComplete(Note("done"));

        stage.Advance(1.5);
        Assert.Equal((20, 3), (MathF.Round(X), thing.Scale.X));
        stage.Advance(0.75);
        Assert.Equal(7.5f, X, 0.01f);
        stage.Advance(2);
        Assert.Equal(["first", "last", "first", "last", "done"], calls);
    }

    [Fact]
    public void Sequences_inside_a_looping_one_call_back_in_their_turn_in_every_loop()
    {
        new Sequence()
            .Then(thing.MoveLocalXTo(1, 0.1f).OnComplete(Note("moved")))
            .Then(new Sequence().Then(new Sequence().Then(Note("inner")).Wait(0.1f)).Then(Note("outer")).Looped(2))
            .Looped(3);

        stage.Advance(2);

        Assert.Equal(Enumerable.Repeat<string[]>(["moved", "inner", "outer", "inner", "outer"], 3).SelectMany(loop => loop), calls);
    }

    [Fact]
    public void Killing_completes_nothing_yet_ends_an_await_and_completing_sets_the_end()
    {
        var waiting = thing.MoveLocalXTo(100, 1).OnComplete(Note("killed")).Await();
        var number = Tweens.Number(0, 1, 1, value => thing.Depth = value).WithId("depth").OnComplete(Note("completed"));
        stage.Advance(0.5);

        thing.KillTweens();
        Assert.True(waiting.IsCompletedSuccessfully && number.IsActive);
        Tweens.Kill("depth", complete: true);
        stage.Advance(1);

        Assert.Equal((75, 1), (MathF.Round(X), thing.Depth));
        Assert.Equal(["completed"], calls);
    }

    [Theory]
    [InlineData(OnCancel.KillAndThrow, true, false)]
    [InlineData(OnCancel.KillAndReturn, false, false)]
    [InlineData(OnCancel.KeepAndThrow, true, true)]
    public void A_cancellation_acts_inside_the_cancelling_call_as_the_waiter_chose(OnCancel choice, bool cancelled, bool runsOn)
    {
        using var source = new CancellationTokenSource();
        var tween = thing.MoveLocalXTo(100, 1);
        var waiting = tween.Await(source.Token, choice);

        source.Cancel();

        Assert.Equal((true, cancelled, runsOn), (waiting.IsCompleted, waiting.IsCanceled, tween.IsActive));
    }

    [Fact]
    public void Tweens_go_on_while_hidden_unless_linked_and_end_silently_with_their_target()
    {
        var plain = thing.MoveLocalXTo(100, 1).OnComplete(Note("plain"));
        var linked = thing.ScaleTo(2, 1).KilledOnDisable(thing);
        var sequence = new Sequence().Then(thing.RotateTo(9, 1)).Then(Note("sequence"));
        thing.SetActive(false);
        stage.Advance(0.5);
        Assert.Equal((true, false), (plain.IsActive, linked.IsActive));

        thing.Destroy();
        stage.Advance(1);
        Assert.False(plain.IsActive || sequence.IsActive);
        Assert.Empty(calls);
    }

    [Fact]
    public void A_shake_keeps_to_its_axis_and_strength_and_ends_where_it_began()
    {
        thing.LocalPosition = new(0.3f, 0.7f);
        List<Vector2> places = [];
        stage.Await(thing.Shake(0.5f, new Vector2(30, 0)).OnUpdate(() => places.Add(thing.LocalPosition)).Await());

        Assert.All(places, place => Assert.Equal(0.7f, place.Y));
        Assert.InRange(places.Max(place => place.X), 5, 30.3f);
        Assert.InRange(places.Min(place => place.X), -29.7f, -5);
        Assert.Equal(new Vector2(0.3f, 0.7f), places[^1]);
    }

    [Fact]
    public void Paths_pass_their_points_jumps_reach_their_height_and_speeds_set_the_time()
    {
        thing.MoveAlong([new(10, 10), new(20, 0)], 2, turnAlong: true).Eased(Ease.Linear);
        stage.Advance(1);
        Assert.True(Vector2.Distance(new(10, 10), thing.Position) < 0.01 && Math.Abs(thing.Rotation) < 5);
        stage.Advance(1);

        thing.JumpTo(new(40, 0), height: 5, jumps: 1, 1).Eased(Ease.Linear);
        stage.Advance(0.5);
        Assert.Equal(5, thing.Position.Y, 0.01f);
        stage.Advance(0.5);

        stage.Await(thing.MoveTo(new(70, 40), 25).BySpeed().Await());
        Assert.Equal(5, Clock.Time, 0.001);
    }

    Action Note(string call) => () => calls.Add(call);
}
