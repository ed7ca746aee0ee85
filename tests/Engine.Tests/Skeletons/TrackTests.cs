namespace Pivran.Engine.Tests;

public sealed class TrackTests : IDisposable
{
    readonly Stage stage = new();
    readonly SkeletonGraphic puppet;
    readonly List<string> heard = [];

    public TrackTests()
    {
        puppet = Puppet.On(stage);
        puppet.State.Event += (_, happening) => heard.Add(happening.Name);
        puppet.State.Completed += entry => heard.Add($"{entry.Animation} done");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_one_shot_reports_from_its_first_step_on_completes_once_and_holds_its_last_frame()
    {
        puppet.State.Started += entry => heard.Add($"{entry.Animation} begun");
        puppet.Play("slide");
        Assert.Empty(heard);

        stage.Step(59);
        Assert.Equal(["slide begun", "off", "half"], heard);
        stage.Step();
        Assert.Equal("slide done", heard[^1]);

        stage.Advance(3);
        Assert.Equal(["slide begun", "off", "half", "there", "slide done"], heard);
        Assert.Equal(new Vector2(100, 0), puppet.PlaceOf("body"));
        Assert.Equal("slide", puppet.CurrentAnimation);
    }

    [Fact]
    public void A_loop_reports_every_round_even_when_several_fit_into_one_step()
    {
        puppet.Play("slide", loop: true);
        puppet.Advance(2.1f);
        Assert.Equal(["off", "half", "there", "slide done", "off", "half", "there", "slide done", "off"], heard);
    }

    [Fact]
    public void A_replaced_entry_mixes_out_in_silence_and_is_then_released_with_its_queue()
    {
        puppet.Play("slide", loop: true)!.Released += _ => heard.Add("slide released");
        puppet.Queue("faint")!.Released += _ => heard.Add("faint released");
        stage.Advance(0.9);
        heard.Clear();

        puppet.Play("lift");
        stage.Step(3);
        Assert.Equal(new Vector2(71, 10), puppet.PlaceOf("body"));
        Assert.Equal(["faint released"], heard);

        stage.Advance(2);
        Assert.Equal(["faint released", "slide released", "lift done"], heard);
        Assert.Equal(new Vector2(0, 40), puppet.PlaceOf("body"));
    }

    [Fact]
    public void A_queued_animation_follows_the_present_round_of_a_loop()
    {
        puppet.Play("spin", loop: true);
        stage.Advance(0.7);
        puppet.Queue("lift");
        stage.Advance(0.25);
        Assert.Equal("spin", puppet.CurrentAnimation);

        stage.Advance(1.1);
        Assert.Equal(["spin done", "spin done", "lift done"], heard);
    }

    [Fact]
    public void What_an_animation_brings_in_is_not_seen_before_it_enters()
    {
        var shy = Puppet.On(stage, """
            show head none
            animation peek 1
              head show normal
              head scale 0 50%:0 1
            """);
        shy.Play("slide");
        stage.Step(3);
        shy.Play("peek");
        stage.Step(3);

        Assert.Equal(Vector2.Zero, shy.Skeleton.FindBone("head")!.Scale);
    }

    [Fact]
    public void An_unknown_name_is_logged_and_leaves_the_track_alone()
    {
        puppet.Play("slide");
        Assert.Null(puppet.Play("slid"));
        Assert.Null(puppet.Queue(null));
        Assert.Equal("slide", puppet.CurrentAnimation);
        stage.ExpectLogged("no animation 'slid'. Did you mean 'slide'?");
    }

    [Fact]
    public void A_hidden_skeleton_takes_orders_but_neither_moves_nor_reports()
    {
        puppet.Owner.SetActive(false);
        puppet.Play("lift");
        stage.Advance(2);
        Assert.Empty(heard);

        foreach (var shown in new[] { true, false, true }) puppet.Owner.SetActive(shown);
        stage.Advance(0.9);
        Assert.Empty(heard);
        stage.Advance(0.1);
        Assert.Equal(["lift done"], heard);
    }

    [Theory]
    [InlineData("replace")]
    [InlineData("clear")]
    [InlineData("rebuild")]
    public void An_entry_ended_by_its_own_handler_reports_nothing_more(string how)
    {
        puppet.Play("slide")!.Event += (_, _) =>
        {
            if (how == "replace") puppet.Play("lift");
            else if (how == "clear") puppet.State.ClearTracks();
            else puppet.Reinitialize();
        };
        puppet.Advance(5);
        Assert.Equal(["off"], heard);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_handler_added_during_a_completion_waits_for_the_next_one_and_a_failing_one_ends_only_itself()
    {
        var entry = puppet.Play("spin")!;
        entry.Completed += _ => throw new InvalidOperationException("Clumsy.");
        entry.Completed += _ =>
        {
            puppet.Play("lift");
            puppet.State.Completed += next => heard.Add($"late handler: {next.Animation}");
        };
        stage.Advance(2);
        Assert.Equal(["spin done", "lift done", "late handler: lift"], heard);
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void An_upper_track_is_weighed_against_the_lower_and_leaves_other_properties_alone()
    {
        puppet.Play("slide");
        puppet.State.SetAnimation(1, "lift", loop: true)!.Alpha = 1.5f;
        stage.Advance(0.5);
        Assert.Equal(new Vector2(50, 60), puppet.PlaceOf("body"));

        puppet.State.SetEmptyAnimation(1, 0);
        stage.Step(6);
        Assert.Equal(new Vector2(60, 0), puppet.PlaceOf("body"));
    }

    [Fact]
    public void Cleared_tracks_keep_the_pose_until_the_set_up_pose_is_asked_for()
    {
        puppet.Play("lift");
        stage.Step();
        puppet.State.ClearTracks();
        stage.Advance(2);
        Assert.Equal(new Vector2(0, 40), puppet.PlaceOf("body"));

        puppet.Skeleton.SetToSetupPose();
        Assert.Equal(Vector2.Zero, puppet.PlaceOf("body"));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_frozen_skeleton_shows_the_frame_that_its_entry_was_set_to_without_the_events_on_the_way()
    {
        puppet.Play("lift");
        stage.Step();
        puppet.TimeScale = 0;
        puppet.Play("slide")!.TrackTime = 0.75f;
        stage.Advance(2);
        Assert.Equal(new Vector2(75, 0), puppet.PlaceOf("body"));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_finished_somersault_does_not_unwind_into_the_next_animation()
    {
        puppet.Play("spin");
        stage.Advance(1);
        puppet.Play("lift");
        stage.Advance(0.1);
        Assert.Equal(0, puppet.Skeleton.FindBone("body")!.Rotation, tolerance: 0.1f);
    }

    [Fact]
    public void Objects_follow_bones_and_bones_follow_objects()
    {
        var hat = new SceneObject("Hat", puppet.Owner.Parent);
        hat.Add(new BoneFollower { Skeleton = puppet, Bone = "head" });
        var bee = new SceneObject("Bee", puppet.Owner.Parent) { LocalPosition = new(-300, 140) };
        bee.Add(new BoneTarget { Skeleton = puppet, Bone = "head", Aim = true });
        puppet.Play("lift");
        stage.Step(2);

        Assert.Equal(new Vector2(0, 140), Vector2.Round(hat.LocalPosition));
        Assert.Equal(90, hat.Rotation, tolerance: 0.1f);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 180)]
    public void A_hat_inside_a_character_leans_with_it_also_when_the_character_faces_the_other_way(float scale, float yaw)
    {
        (puppet.Owner.Scale, puppet.Owner.Yaw) = (new(scale, 1), yaw);
        var hat = new SceneObject("Hat", puppet.Owner);
        hat.Add(new BoneFollower { Skeleton = puppet, Bone = "head" });
        puppet.Play("spin");
        stage.Advance(0.1);

        Assert.Equal(puppet.Skeleton.FindBone("head")!.Rotation, hat.Rotation, tolerance: 0.1f);
        Assert.InRange(hat.Rotation, 60, 80);
    }
}
