using Pivran.Manager.Story.AIStory;
using static Pivran.Manager.Story.AIStory.ZurAnimationState;

namespace Pivran.Manager.Story.Tests;

public sealed class MascotTests : IDisposable
{
    const string States = """
        { "anim": { "states": {
          "INTRO": { "animation": { "playback": "jumpIn" },
                     "transforms": { "position": "12.5,-30", "size": "7", "rotation": 5 } },
          "intro": { "animation": { "playback": "fall" } },
          "loop_end": { "animation": { "playback": "fall" } },
          "idle": { "animation": { "type": "loop" } },
          "play": { "animation": { "type": "loop", "playback": "talk", "loop_end_behavior": { "playback": "wrong" } } },
          "right": { "animation": { "sequence": [{ "playback": "jumpIn" }, { "playback": "correct" }] } },
          "wrong": { "animation": { "playback": "no such movement" } },
          "start_practice": { "animation": {
            "type": "loop_limited", "repeat_count": 3, "playback": "jumpIn", "loop_end_behavior": { "playback": "wrong" } } }
        } } }
        """;

    readonly Stage stage = new();
    readonly ZurActivityAnimator animator;
    readonly List<string> calls = [];

    public MascotTests()
    {
        animator = stage.OpenText("""
            <Canvas namespace="Pivran.Manager.Story.AIStory">
              <ZurActivityAnimator zurController="Zur"/>
              <ZurController name="Zur" size="100" with="SkeletonGraphic" data="zur"/>
            </Canvas>
            """).Require<ZurActivityAnimator>();
        animator.LoadAnimationData(new("states", States));
    }

    string? Playing => animator.ZurController!.SkeletonGraphic.CurrentAnimation;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_first_key_of_a_state_counts_and_places_the_view()
    {
        animator.Initialize(Intro);

        var view = animator.ZurController!.Owner;
        Assert.Equal(("jumpIn", new Vector2(12.5f, -30), Vector2.Zero, 5f),
            (Playing, view.AnchoredPosition, view.Size, view.Rotation));
    }

    [Fact]
    public void A_stopped_loop_plays_its_ending_and_a_counted_one_that_runs_out_does_not()
    {
        animator.TransitionToState(Play, Note("loop"));
        stage.Advance(5);
        animator.StopCurrentLoop(Note("stopped"));
        Assert.Equal("wrong", Playing);
        stage.Advance(1.5);

        animator.TransitionToState(StartPractice, Note("counted"));
        stage.Advance(2.9);
        Assert.Equal(["stopped"], calls);
        stage.Advance(0.3);
        animator.StopCurrentLoop(Note("nothing to stop"));
        Assert.Equal(["stopped", "counted", "nothing to stop"], calls);
        Assert.Equal("jumpIn", Playing);
    }

    [Fact]
    public void Only_the_last_waiter_is_called_and_it_may_cut_a_sequence_after_its_first_element()
    {
        animator.TransitionToState(Right, Note("sequence"));
        animator.WaitForTransitionComplete(Note("first waiter"));
        animator.WaitForTransitionComplete(() => animator.TransitionToState(Play));
        stage.Advance(4);

        Assert.Empty(calls);
        Assert.Equal("talk", Playing);
    }

    [Fact]
    public void Hiding_releases_the_waiter_and_drops_the_transition()
    {
        animator.Initialize(Intro, Note("intro"));
        animator.WaitForTransitionComplete(Note("waiter"));
        animator.SetVisible(false);
        stage.Advance(2);

        Assert.Equal(["waiter"], calls);
        Assert.False(animator.IsVisible || animator.IsTransitioning);
    }

    [Fact]
    public void What_cannot_be_played_keeps_nobody_waiting()
    {
        animator.TransitionToState(Idle);
        stage.Step(3);
        animator.TransitionToState(Wrong, Note("unknown movement"));
        stage.Step(2);
        Assert.False(animator.IsTransitioning);

        animator.LoadAnimationData(new("damaged", "{ \"anim\": ["));
        animator.TransitionToState(Intro, Note("damaged file"));
        Assert.Equal(["unknown movement", "damaged file"], calls);
        stage.ExpectLogged("[ZurActivityAnimator] JSON parsing error: ");
    }

    Action Note(string call) => () => calls.Add(call);
}
