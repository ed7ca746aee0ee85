using Pivran.Support;
using Pivran.Support.Tooltips;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Tests.Ui;

public sealed class TooltipTests : IDisposable
{
    const string Control = TooltipIds.StoryControlTooltip;

    readonly Stage stage = new();
    readonly TooltipManager tooltips;

    public TooltipTests()
    {
        _ = stage.Host;
        stage.AddFiles(("Probe.scene", """<Canvas namespace="Pivran.Tests.Ui" with="ProbeView"/>"""));
        stage.StartServices();
        tooltips = SupportSystem.Get<TooltipManager>()!;
        UserData.Profile.Id = 3;
    }

    static ProbeView View => World.FindAll<ProbeView>(includeInactive: true).Single(view => !view.Owner.IsCondemned);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_story_controls_are_shown_and_said_on_two_pages_once_for_each_child()
    {
        TarnelTrackingContext.SetScreenKey("reader");
        Assert.True(TooltipHelper.Instance.TryRequestShowTooltip(Control));
        Assert.Equal("tarnel_tooltip_story_control_tooltip", TarnelTrackingContext.CurrentScreenKey);
        stage.Until(() => stage.Sounds.Contains("swipe-down"));

        stage.Tap("NextButton");
        stage.Until(() => stage.Sounds.Contains("swipe-left"));
        Assert.Equal("horizontalDrag", stage.Shown("Gesture").Require<SkeletonGraphic>().CurrentAnimation);
        stage.Tap("NextButton");

        Assert.True(Preferences.Has("tooltip_flow_completed_3_story_control_tooltip"));
        Assert.Equal("reader", TarnelTrackingContext.CurrentScreenKey);
        Assert.False(stage.CanTap("NextButton"));
        Assert.False(tooltips.TryStartFlow(Control));
        UserData.Profile.Id = 4;
        Assert.True(tooltips.TryStartFlow(Control));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_tooltips_voice_waits_for_the_narrator()
    {
        new SceneObject("Narrator").Add(new AudioSource { Clip = Stage.Clip("page", 3) }).Play();
        tooltips.TryStartFlow(Control);

        stage.Advance(2.8);
        Assert.DoesNotContain("swipe-down", stage.Sounds);
        stage.Until(() => stage.Sounds.Contains("swipe-down"), seconds: 1);
    }

    [Fact]
    public void A_step_hides_until_its_target_is_there_and_a_tap_on_the_target_ends_it()
    {
        Add("tour", new TooltipStep { StepId = "one" }, new TooltipStep { StepId = "two", TargetId = "book" });
        tooltips.TryStartFlow("tour");
        var view = View;

        view.Complete();
        TooltipTarget.Attach(new SceneObject("Shelf"), "shelf");
        Assert.False(view.IsLive);
        var book = TooltipTarget.Attach(new SceneObject("Book"), "book");
        Assert.True(view.IsLive);
        book.TriggerClick();

        Assert.Equal(["first one", "then two at Book", "ends"], view.Calls);
        Assert.True(tooltips.HasTooltipFlowCompleted("tour"));
    }

    [Fact]
    public void A_stopped_flow_is_not_completed_and_leaves_a_newer_screen_key_alone()
    {
        Add("tour", new TooltipStep { TargetId = "book" });
        tooltips.TryStartFlow("tour");
        var view = View;
        TarnelTrackingContext.SetScreenKey("home");

        tooltips.StopFlow("another");
        Assert.False(tooltips.ForceStartFlow(Control));
        tooltips.StopFlow("tour");
        TooltipTarget.Attach(new SceneObject("Book"), "book");

        Assert.Equal(["stopped", "ends"], view.Calls);
        Assert.Equal((true, false), (tooltips.HasTooltipFlowShown("tour"), tooltips.HasTooltipFlowCompleted("tour")));
        Assert.Equal("home", TarnelTrackingContext.CurrentScreenKey);
        Assert.True(tooltips.ForceStartFlow("tour"));
    }

    [Theory]
    [InlineData(ActionType.GoToNextStep, "", "then two", false)]
    [InlineData(ActionType.GoToStepById, "three", "then three", false)]
    [InlineData(ActionType.GoToStepById, "missing", "ends", false)]
    [InlineData(ActionType.EndFlow, "", "ends", true)]
    [InlineData(ActionType.GoToFlowById, "", "ends", false)]
    [InlineData(ActionType.GoToFlowById, Control, "ends", true)]
    public void Skipping_follows_the_steps_action(ActionType type, string next, string call, bool isCompleted)
    {
        Add("tour", new TooltipStep { OnSkipAction = new() { Type = type, NextStepId = next, NextFlowId = next } },
            new TooltipStep { StepId = "two" }, new TooltipStep { StepId = "three" });
        tooltips.TryStartFlow("tour");
        var view = View;

        view.Skip();

        Assert.Equal(call, view.Calls[^1]);
        Assert.Equal(isCompleted, tooltips.HasTooltipFlowCompleted("tour"));
        Assert.Equal(next == Control, tooltips.HasTooltipFlowShown(Control));
    }

    [Theory]
    [InlineData(PrerequisiteType.MustBeShown, true)]
    [InlineData(PrerequisiteType.MustNotBeShown, false)]
    [InlineData(PrerequisiteType.MustBeCompleted, false)]
    [InlineData(PrerequisiteType.MustNotBeCompleted, true)]
    public void A_prerequisite_goes_by_what_is_stored(PrerequisiteType type, bool starts)
    {
        Preferences.SetInt("tooltip_flow_shown_3_earlier", 1);
        Add("tour", new TooltipStep()).Prerequisites.Add(new() { FlowId = "earlier", PrerequisiteType = type });

        Assert.Equal(starts, tooltips.TryStartFlow("tour"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_newer_of_two_delayed_flows_wins_and_can_still_be_cancelled(bool cancels)
    {
        Add("late", new TooltipStep());
        foreach (var next in new[] { "late", Control })
        {
            var action = new TooltipAction { Type = ActionType.GoToFlowById, NextFlowId = next, GoToFlowDelaySeconds = 3 };
            Add($"before {next}", new TooltipStep { OnSuccessAction = action });
            tooltips.TryStartFlow($"before {next}");
            tooltips.TriggerStepSuccess();
            stage.Advance(1);
        }

        Assert.False(tooltips.IsTooltipActive());
        if (cancels)
            tooltips.CancelDelayedFlows();
        stage.Advance(3);

        Assert.Equal((false, !cancels), (tooltips.HasTooltipFlowShown("late"), tooltips.HasTooltipFlowShown(Control)));
    }

    [Theory]
    [InlineData("Probe", "fails", "two")]
    [InlineData("Probe", "one", "fails")]
    [InlineData("NoSuchView", "one", "two")]
    public void A_view_that_fails_blocks_no_other_flow(string view, string first, string second)
    {
        Add("tour", new TooltipStep { StepId = first }, new TooltipStep { StepId = second }).ViewTemplate = view;

        tooltips.TryStartFlow("tour");
        tooltips.TriggerStepSuccess();
        stage.Step();

        Assert.Null(World.Find<ProbeView>());
        Assert.False(tooltips.HasTooltipFlowCompleted("tour"));
        Assert.True(tooltips.TryStartFlow(Control));
    }

    [Fact]
    public void Every_known_flow_has_a_file_and_a_view()
    {
        foreach (var id in typeof(TooltipIds).GetFields().Select(field => (string)field.GetValue(null)!))
        {
            Assert.Contains(id, TooltipIds.All);
            Assert.True(tooltips.ForceStartFlow(id), id);
            tooltips.StopFlow(id);
        }

        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_overlay_lets_taps_through_to_its_areas_but_no_drag_to_their_list()
    {
        var scene = stage.OpenText("""
            <Canvas namespace="Pivran.Support.Tooltips">
              <ScrollArea size="600" horizontal="false" content="Page" with="TouchArea">
                <Object name="Page" size="600 2000">
                  <Image name="Lit" size="200" with="Button ClickOnlyHandler"/>
                  <Image name="Dark" at="0 220" size="100" with="Button"/>
                </Object>
              </ScrollArea>
              <ImageWithClickThroughAreas name="Veil"/>
            </Canvas>
            """);
        Assert.False(stage.CanTap("Lit"));

        scene.GetInChildren<ImageWithClickThroughAreas>()!.AddClickThroughArea(stage.Shown("Lit"));
        stage.Drag("Lit", stage.PointOf("Lit") + new Vector2(0, 90));

        Assert.Equal((true, false), (stage.CanTap("Lit"), stage.CanTap("Dark")));
        Assert.Equal(Vector2.Zero, stage.Shown("Page").AnchoredPosition);
    }

    [Fact]
    public void A_bubble_follows_its_texts_and_wraps_at_its_greatest_width()
    {
        var bubble = stage.OpenText("""
            <Canvas namespace="Pivran.Support.Tooltips">
              <BubbleAutoSizer name="Bubble" size="10" titleText="Title" contentText="Body">
                <Text name="Title" value="Hello" size="10"/><Text name="Body" value="Hi" size="10"/>
              </BubbleAutoSizer>
            </Canvas>
            """).Find("Bubble")!;
        var (title, body) = (stage.Shown("Title").Require<Text>(), stage.Shown("Body").Require<Text>());
        Assert.Equal(title.PreferredWidth + 50, bubble.Width, 0.01);
        Assert.Single(title.Lines);

        body.Value = string.Concat(Enumerable.Repeat("Tap the book. ", 9));

        Assert.Equal((925, 875), (bubble.Width, body.Owner.Width));
        Assert.True(body.Lines.Count > 2);
        Assert.Equal(-bubble.Height / 2 + 25, body.Owner.AnchoredPosition.Y - body.PreferredHeight / 2, 0.01);
    }

    TooltipFlow Add(string id, params TooltipStep[] steps)
    {
        var flow = new TooltipFlow { FlowId = id, ViewTemplate = "Probe", Steps = [.. steps] };
        tooltips.Add(flow);
        return flow;
    }
}

/// <summary>Notes what the service calls. It reports success while it is set up, which must reach nobody.</summary>
public sealed class ProbeView : BaseTooltipView
{
    public List<string> Calls { get; } = [];

    public void Complete() => InvokeStepCompleted();

    public void Skip() => InvokeSkip();

    public override void Initialize(TooltipStep step, SceneObject? target) => Note("first", step, target);

    public override void UpdateStep(TooltipStep step, SceneObject? target) => Note("then", step, target);

    public override void OnFlowStopped() => Calls.Add("stopped");

    public override void OnBeforeDestroy() => Calls.Add("ends");

    void Note(string call, TooltipStep step, SceneObject? target)
    {
        if (step.StepId == "fails")
            throw new InvalidOperationException("The view has no text.");

        Calls.Add($"{call} {step.StepId}{(target == null ? "" : $" at {target.Name}")}");
        InvokeStepCompleted();
    }
}
