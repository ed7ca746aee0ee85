namespace Pivran.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    static readonly Vector2 Middle = new(960, 540), Aside = new(1500, 540);

    readonly Stage stage = new();
    readonly List<string> heard = [];
    readonly SceneObject canvas, card;

    public PointerTests()
    {
        canvas = stage.OpenText("""
            <Canvas>
              <Image name="Table" size="*" takesTouches="true"/>
              <Object name="Hand" with="CanvasGroup">
                <Image name="Card" size="200" takesTouches="true"><Text name="Word" value="cat"/></Image>
              </Object>
            </Canvas>
            """);
        card = canvas.Find("Card")!;
    }

    public void Dispose() => stage.Dispose();

    string Heard => string.Join(' ', heard);

    class Tapped : Component, IPressHandler, IReleaseHandler, IClickHandler
    {
        public Action<string, PointerEvent> Hear { get; set; }

        public void OnPress(PointerEvent pointer) => Hear("press", pointer);
        public void OnRelease(PointerEvent pointer) => Hear("release", pointer);
        public void OnClick(PointerEvent pointer) => Hear("click", pointer);
    }

    sealed class Dragged : Tapped, IDragHandler
    {
        public bool DragsAtOnce { get; set; }

        public void OnDragBegin(PointerEvent pointer) => Hear("begin", pointer);
        public void OnDrag(PointerEvent pointer) => Hear("drag", pointer);
        public void OnDragEnd(PointerEvent pointer) => Hear("end", pointer);
    }

    sealed class Ticklish : Component, IPressHandler
    {
        public void OnPress(PointerEvent pointer) { }
    }

    sealed class Hovered(List<string> heard) : Component, IHoverHandler
    {
        public void OnPointerEnter(PointerEvent pointer) => heard.Add($"+{Owner.Name}{(Input.PrimaryIsHeld ? "!" : "")}");
        public void OnPointerLeave(PointerEvent pointer) => heard.Add($"-{Owner.Name}");
    }

    sealed class Broken : Image
    {
        public override bool HitTest(Vector2 screenPoint) => throw new InvalidOperationException("broken");
    }

    T Listen<T>(SceneObject target, string mark = "") where T : Tapped, new() =>
        target.Add(new T { Hear = (what, _) => heard.Add(mark + what) });

    [Theory]
    [InlineData(-1, false, "press release click")]
    [InlineData(0, false, "press begin drag release end")]
    [InlineData(-39, true, "press begin drag release end")]
    public void A_drag_begins_where_no_tap_slips_to_unless_it_is_to_begin_at_once(float further, bool atOnce, string expected)
    {
        Listen<Dragged>(card).DragsAtOnce = atOnce;
        stage.Drag(Middle, Middle + new Vector2(Input.TapSlip + further, 0), seconds: 0);
        Assert.Equal(expected, Heard);
    }

    [Fact]
    public void Movements_add_up_to_the_way_of_the_finger_on_a_scaled_parent_too()
    {
        card.Parent!.Scale = new(2);
        card.Add(new Dragged
        {
            Hear = (what, pointer) => card.AnchoredPosition += what == "drag" ? pointer.MovementIn(card.Parent) : default,
        });

        stage.Drag(Middle, Aside, seconds: 2);

        Assert.Equal(Aside.X, stage.PointOf(card).X, tolerance: 0.1f);
    }

    [Fact]
    public void Each_event_finds_its_own_nearest_handler_and_a_click_reaches_all_of_them_there()
    {
        Listen<Dragged>(card.Parent!, "hand:");
        Listen<Tapped>(card, "a:");
        Listen<Tapped>(card, "b:");

        stage.Tap("Word");
        Assert.Equal("a:press b:press a:release b:release a:click b:click", Heard);

        heard.Clear();
        stage.Drag(Middle, Aside, seconds: 0);
        Assert.Equal("a:press b:press hand:begin hand:drag a:release b:release hand:end", Heard);
    }

    [Theory]
    [InlineData("graphic")]
    [InlineData("group")]
    [InlineData("component")]
    [InlineData("object")]
    public void What_switches_itself_off_at_the_press_keeps_drag_and_release_but_gets_no_click(string what)
    {
        var handler = Listen<Dragged>(card);
        Action<bool> turn = what switch
        {
            "graphic" => on => card.Require<Image>().TakesTouches = on,
            "group" => on => card.Parent!.Require<CanvasGroup>().BlocksTouches = on,
            "component" => on => handler.Enabled = on,
            _ => card.SetActive,
        };
        handler.Hear += (_, _) => turn(false);

        stage.Drag(Middle, Aside, seconds: 0);
        turn(true);
        stage.Tap(Middle);

        Assert.Equal("press begin drag release end press release", Heard);
    }

    [Theory]
    [InlineData(80, true)]
    [InlineData(120, true)]
    [InlineData(200, false)]
    public void Without_a_drag_handler_a_slipped_finger_clicks_while_it_stays_near(float slip, bool clicks)
    {
        Listen<Tapped>(card);
        stage.Drag(Middle, Middle + new Vector2(slip, 0));
        Assert.Equal(clicks ? "press release click" : "press release", Heard);
    }

    [Fact]
    public void What_was_covered_or_destroyed_during_the_press_is_not_clicked()
    {
        Listen<Tapped>(card);
        stage.Press(Middle);
        var popup = new SceneObject("Popup", canvas) { Size = new(500) }.Add<TouchArea>();
        stage.Release();

        popup.Owner.DestroyNow();
        stage.Press(Middle);
        card.DestroyNow();
        stage.Release();

        Assert.Equal("press release press", Heard);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Losing_the_window_or_the_finger_releases_once_and_clicks_nothing(bool window)
    {
        card.Add(new Tapped { Hear = (what, pointer) => heard.Add(pointer.IsCancelled ? $"{what}!" : what) });
        stage.Press(Middle);
        if (window) Runtime.SetFocused(false);
        else InputQueue.Cancel(source: 0);
        stage.Step();
        Assert.Equal(TouchPhase.Canceled, Assert.Single(Input.Touches).Phase);

        stage.Release();
        stage.Tap(Middle);
        Assert.Equal("press release! press release click", Heard);
    }

    [Fact]
    public void A_handler_that_fails_spoils_nothing_for_the_next()
    {
        card.Add(new Tapped { Hear = (_, _) => throw new InvalidOperationException("broken") });
        Listen<Tapped>(card);
        stage.Tap(card);
        Assert.Equal("press release click", Heard);
        stage.ExpectLogged("broken");
    }

    [Fact]
    public void One_stroke_enters_everything_that_it_crosses_and_a_lifted_finger_leaves()
    {
        card.Add(new Hovered(heard));
        canvas.Find("Table")!.Add(new Hovered(heard));

        stage.Press(new Vector2(700, 540), finger: 1);
        stage.Move(Aside, seconds: 0.5, finger: 1);
        stage.Release(finger: 1);

        Assert.Equal("+Table -Table +Card! -Card +Table! -Table", Heard);
    }

    [Fact]
    public void The_held_mouse_is_touch_0_and_goes_through_its_phases_in_which_trembling_is_no_movement()
    {
        List<(TouchPhase?, bool, bool, bool)> seen = [];
        Action[] steps =
        [
            () => stage.Press(Middle), () => stage.Move(Middle + new Vector2(4, -3)), () => stage.Move(Aside),
            () => stage.Release(), () => stage.Step(),
        ];
        foreach (var step in steps)
        {
            step();
            seen.Add((Input.Touches is [{ Id: 0 } touch] ? touch.Phase : null,
                Input.PrimaryWentDown, Input.PrimaryIsHeld, Input.PrimaryCameUp));
        }

        Assert.Equal(
        [
            (TouchPhase.Began, true, true, false),
            (TouchPhase.Stationary, false, true, false), (TouchPhase.Moved, false, true, false),
            (TouchPhase.Ended, false, false, true), (null, false, false, false),
        ], seen);
        Assert.Equal(Aside, Input.Position);
    }

    [Theory]
    [InlineData(true, "press0 press1 release1 click1 release0 click0")]
    [InlineData(false, "press0 release0 click0")]
    public void Fingers_are_numbered_from_0_and_the_second_counts_only_with_multi_touch(bool multiTouch, string expected)
    {
        Input.MultiTouch = multiTouch;
        card.Add(new Tapped { Hear = (what, pointer) => heard.Add(what + pointer.PointerId) });

        stage.Press(card, finger: 7);
        stage.Press(card, finger: 3);
        stage.Release(finger: 3);
        stage.Release(finger: 7);

        Assert.Equal(expected, Heard);
    }

    [Theory]
    [InlineData(true, 1500, 0, "press1 release1 click1")]
    [InlineData(false, 1500, 0, "press0 release0 click0")]
    [InlineData(false, 960, 0.5, "press0 release0 click0")]
    [InlineData(false, 960, 1.5, "press0 release0! press0 release0 click0")]
    public void A_thumb_that_only_holds_the_tablet_keeps_no_other_finger_from_playing(
        bool multiTouch, float at, double seconds, string expected)
    {
        Input.MultiTouch = multiTouch;
        card.Add(new Tapped { Hear = (what, pointer) => heard.Add($"{what}{pointer.PointerId}{(pointer.IsCancelled ? "!" : "")}") });
        canvas.Find("Table")!.Add<Ticklish>();
        List<bool> polled = [];

        stage.Press(new Vector2(at, 540), finger: 7);
        stage.Advance(seconds);
        stage.Stepped += () => polled.Add(Input.PrimaryWentDown);
        InputQueue.Press(3, Middle);
        stage.Step(3);
        stage.Release(finger: 7);
        InputQueue.Release(3, Middle);
        stage.Step();

        Assert.Equal(expected, Heard);
        Assert.Equal(seconds != 0.5, polled.Contains(true));
    }

    [Fact]
    public void A_click_can_be_handed_to_one_object_under_a_point_without_going_further()
    {
        Listen<Tapped>(card.Parent!);
        Assert.Equal(["Card", "Table"], Input.ObjectsAt(Middle).Select(hit => hit.Name));

        Input.SendClick(card, new PointerEvent());
        Assert.Empty(heard);
        Input.SendClick(card.Parent!, new PointerEvent());
        Assert.Equal("click", Heard);
    }

    [Fact]
    public void A_mirrored_card_is_hit_and_the_stage_says_why_another_is_not()
    {
        Listen<Tapped>(card);
        card.Scale = new(-1, 1);
        stage.Tap("Hand/Card");
        Assert.Contains("click", heard);

        card.Scale = Vector2.Zero;
        Assert.Contains("scale is 0", Failure());
        card.Scale = Vector2.One;
        new SceneObject("Veil", canvas) { Size = new(500) }.Add<TouchArea>();
        Assert.Matches("covered by .*Veil", Failure());
        card.SetActive(false);
        Assert.Contains("hidden", Failure());

        string Failure() => Assert.ThrowsAny<Exception>(() => stage.Tap("Card")).Message;
    }

    [Fact]
    public void A_key_is_down_for_one_frame_however_long_it_is_held()
    {
        stage.PressKey(Key.Escape);
        Assert.True(Input.KeyWentDown(Key.Escape));
        InputQueue.Key(Key.Escape, repeats: true);
        stage.Step();
        Assert.False(Input.KeyWentDown(Key.Escape));
    }

    [Fact]
    public void Taps_shorter_than_a_frame_are_each_seen_to_begin_and_to_end()
    {
        for (var tap = 0; tap < 2; tap++)
        {
            InputQueue.Press(InputQueue.Mouse, Middle);
            InputQueue.Release(InputQueue.Mouse, Middle);
        }

        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended })
        {
            stage.Step();
            Assert.Equal(phase, Assert.Single(Input.Touches).Phase);
        }
    }

    [Fact]
    public void What_waits_beside_the_screen_cannot_be_tapped_through_the_bars_of_the_window()
    {
        Listen<Tapped>(card);
        card.AnchoredPosition = new(0, -700);
        stage.Tap(stage.PointOf(card));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_hit_test_that_fails_lets_the_touch_through()
    {
        Listen<Tapped>(card);
        new SceneObject("Veil", canvas).Add(new Broken { TakesTouches = true });
        stage.Tap(Middle);
        Assert.Equal("press release click", Heard);
        stage.ExpectLogged("broken");
    }
}
