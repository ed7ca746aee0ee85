/*
 * Checks what is drawn and what takes touches, through real pixels. Tests build canvases and
 * graphics with the helpers of Sketch, then compare a colour at an offset from the middle of the
 * screen, with y upwards, or list the touched graphics from front to back. The screen is 1920 by
 * 1080 with 100 canvas units to a world unit, which the expected numbers rest on. Shared fixtures
 * are few: each test makes its own objects on its own Stage, and Failing stands for a graphic that
 * breaks while drawing.
 */
using SkiaSharp;
using static Pivran.Engine.Tests.Sketch;

namespace Pivran.Engine.Tests;

public sealed class CanvasTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_hidden_copy_of_a_canvas_covers_the_screen_at_100_units_to_a_world_unit()
    {
        var template = SceneObject.NewTemplate("Game");
        var canvas = new SceneObject("Canvas", template, active: false).Add<Canvas>().Owner;
        // With both anchors at (1, 1), the object sits on the canvas's top right corner and so
        // reveals the canvas's size and place.
        _ = new SceneObject("Corner", canvas) { AnchorMin = Vector2.One, AnchorMax = Vector2.One };

        // The holder's offset and scale must have no effect on a canvas that covers the screen.
        var corner = template.Copy(new SceneObject("Holder") { Position = new(3, 3), Scale = new(2) }).Find("Corner")!;

        // Half of 1920 by 1080 at 100 units to a world unit is 9.6 by 5.4.
        Assert.True(Vector2.Distance(new(9.6f, 5.4f), corner.Position) < 1e-4f);
        Assert.True(Vector2.Distance(new(1920, 1080), Screen.FromWorld(corner.Position, Camera.Main)) < 0.01f);
        Assert.Equal(1, corner.Parent!.Require<Canvas>().ScaleFactor, 4);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_canvas_keeps_its_size_on_the_screen_when_it_moves_into_another_and_out_again(bool keepWorldPlacement)
    {
        var (outer, inner) = (NewCanvas(), NewCanvas());

        inner.SetParent(outer, keepWorldPlacement);
        // 1920 units at 100 to a world unit are 19.2; scaling the inner canvas a second time
        // inside the outer one would change this.
        Assert.Equal(19.2f, inner.WorldBounds.Width, 3);
        inner.SetParent(null, keepWorldPlacement);
        Assert.Equal(19.2f, inner.WorldBounds.Width, 3);
    }

    [Fact]
    public void Drawing_and_touches_go_by_canvas_order_then_sibling_order()
    {
        // The canvas with the higher order is made first, so order of creation alone would put it
        // beneath.
        var (high, low) = (NewCanvas(order: 100), NewCanvas());
        var (red, green, blue) = (high.Box(Red), low.Box(Green), low.Box(Blue));
        stage.Sees(Red);
        // Red leads by canvas order; in the lower canvas blue is the later sibling and so lies in
        // front of green.
        Assert.Equal([red, blue, green], Touched());

        var nested = green.Owner.Add(new Canvas { Order = 200 });
        // An order of 200 has no effect on a nested canvas until OverrideOrder is set.
        stage.Sees(Red);
        nested.OverrideOrder = true;
        stage.Sees(Green);
        Assert.Equal([green, red, blue], Touched());
    }

    [Fact]
    public void Loose_drawings_go_by_their_order_and_then_the_smaller_depth_is_in_front()
    {
        var world = new SceneObject("World");
        // Boxes 2 world units wide reach 100 pixels from the middle, so x 150 shows the canvas of
        // order -1 behind them. At equal order and depth the later one is in front.
        var (red, green) = (world.Box(Red, 2), world.Box(Green, 2));
        NewCanvas(order: -1).Box(Blue);
        stage.Sees(Green);
        stage.Sees(Blue, x: 150);

        red.Owner.Depth = -1;
        stage.Sees(Red);
        // Sorting order is compared before depth, so green wins although red is nearer.
        green.SortingOrder = 1;
        stage.Sees(Green);
    }

    [Fact]
    public void Groups_multiply_their_alpha_and_only_the_blocking_switch_lets_touches_through()
    {
        var outer = NewCanvas().Put(new CanvasGroup { Alpha = 0.5f });
        var inner = outer.Owner.Put(new CanvasGroup { Alpha = 0.5f });
        var box = inner.Owner.Box(Color.White);
        // White at 0.5 times 0.5 over black leaves 0.25.
        stage.Sees(new Color(0.25f, 0.25f, 0.25f));

        (outer.Alpha, outer.Interactable) = (0, false);
        // An outer group that is invisible and not interactable still lets its box take touches.
        Assert.Equal([box], Touched());
        outer.BlocksTouches = false;
        Assert.Empty(Touched());
    }

    [Fact]
    public void A_full_screen_picture_hides_what_is_beneath_only_while_it_is_opaque_and_in_place()
    {
        var canvas = NewCanvas();
        canvas.Box(Red, 2000);
        // Covers the whole screen, so what lies beneath need not be drawn. The steps below each
        // take away one condition for that: full alpha, an upright position, a picture without
        // gaps.
        var cover = canvas.Box(Blue, 2000);
        stage.Sees(Blue);

        cover.Alpha = 0.5f;
        stage.Sees(new Color(0.5f, 0, 0.5f));
        (cover.Alpha, cover.Owner.Rotation) = (1, 45);
        // A square of 2000 turned by 45 degrees reaches about 1414 along each axis. Here the
        // offsets add up to 1460, so the point lies just outside it and must show red.
        stage.Sees(Red, 940, 520);
        (cover.Owner.Rotation, cover.Color, cover.Sprite) = (0, Color.White,
            Drawn("""<rect width="100" height="100" fill="#00f"/>"""));
        stage.Sees(Blue, x: -500);
        stage.Sees(Red, x: 500);
    }

    [Fact]
    public void A_mirrored_object_is_drawn_and_touched_and_one_at_scale_0_is_neither()
    {
        var flag = NewCanvas().Put(new Image { Sprite = Flag(), TakesTouches = true });
        // Half a turn about the vertical axis brings the flag's green upper right corner to the
        // left; seen from behind, it must still take touches.
        flag.Owner.Yaw = 180;
        stage.Sees(Green, -100, 100);
        Assert.Single(Touched());

        flag.Owner.Scale = Vector2.Zero;
        stage.Sees(Color.Black);
        Assert.Empty(Touched());
    }

    [Theory]
    [InlineData(typeof(RectMask))]
    [InlineData(typeof(Mask))]
    [InlineData(typeof(SoftMask))]
    public void A_mask_cuts_off_drawing_and_touches_of_its_children_while_it_is_on(Type kind)
    {
        var canvas = NewCanvas();
        var mask = new SceneObject("Mask", canvas) { Size = new(400) }.Add(kind);
        // The child reaches 400 from the middle but the mask only 200, so x 300 shows whether the
        // mask cuts.
        mask.Owner.Box(Red, 800);
        // Drawn after the mask and outside it, this box vanishes if the clip is not undone.
        canvas.Box(Green, 100).Owner.AnchoredPosition = new(-600, 0);
        stage.Sees(Red);
        stage.Sees(Color.Black, x: 300);
        stage.Sees(Green, x: -600);
        Assert.Empty(Touched(x: 300));

        mask.Enabled = false;
        stage.Sees(Red, x: 300);
        Assert.Single(Touched(x: 300));
    }

    [Fact]
    public void Masks_take_the_shape_of_a_picture_or_a_panel_and_a_soft_one_fades()
    {
        var shape = NewCanvas().Put(new Image { Sprite = Drawn("""<rect width="100" height="100"/>""") }).Owner;
        shape.Add(new Mask { ShowGraphic = false });
        var soft = shape.Put(new SoftMask { Softness = new(0, 100) }).Owner;
        var round = soft.Put(new Panel { Radius = 200, Color = Blue }).Owner;
        round.Add<Mask>();
        round.Box(Red, 800);

        // Three nested masks, each 400 across, are probed where just one of them decides. The
        // picture is empty on the right, so x 100 is black. At y 150, 50 from the top edge, a
        // softness of 100 leaves half. The point (-190, 95) is about 212 from the middle, outside
        // the panel's corner radius of 200.
        stage.Sees(Red, x: -100);
        stage.Sees(Color.Black, x: 100);
        stage.Sees(new Color(0.5f, 0, 0), -20, 150);
        stage.Sees(Color.Black, -190, 95);
    }

    [Fact]
    public void The_hole_of_a_spotlight_moves_and_grows_with_its_object()
    {
        var canvas = NewCanvas();
        canvas.Box(Green, 2000);
        var hole = new SceneObject("Hole", canvas) { Size = new(200), AnchoredPosition = new(300, 0) };
        canvas.Put(new Spotlight { Color = Blue, Hole = hole }, 1920, 1080);
        stage.Sees(Green, x: 300);
        stage.Sees(Blue);

        // At five times its size the hole spans x -200 to 800 and so takes in the middle of the
        // screen.
        hole.Scale = new(5);
        stage.Sees(Green);
        hole.Scale = Vector2.Zero;
        stage.Sees(Blue, x: 300);
    }

    [Fact]
    public void A_camera_draws_a_far_place_into_a_texture_that_the_screen_shows()
    {
        var far = new SceneObject("Far") { Position = new(5000, 5000) };
        far.Put(new Image { Sprite = Flag() }, 4, 2);
        // A half height of 1 and a target twice as wide as high give a view of 4 by 2 world units,
        // just the size of the picture. Its lower left corner is therefore (4998, 4999).
        var camera = far.Add(new Camera { HalfHeight = 1, Target = new RenderTexture(200, 100) });
        NewCanvas().Put(new Image { Texture = camera.Target });

        stage.Sees(Red, -100, 100);
        stage.Sees(Blue, 100, -100);
        Assert.Equal(new Vector2(4998, 4999), camera.ScreenToWorld(Vector2.Zero));
    }

    [Fact]
    public void Lines_lie_in_the_world_quads_blend_their_corners_and_shadows_fall_beside_their_graphic()
    {
        var canvas = NewCanvas();
        // The points are world units, so the bend at (-6, 1) appears at (-600, 100). Painting the
        // two segments separately would cover the bend twice and give 0.75 instead of 0.5.
        canvas.Put(new Line { Points = [new(-6, -1), new(-6, 1), new(-4, 1)], Width = 0.4f, Color = Red.WithAlpha(0.5f) });
        canvas.Put(new Quad
        {
            Corners = [new(400, -50), new(400, 50), new(800, 50), new(800, -50)],
            Colors = [Red, Red, Blue, Blue]
        });
        canvas.Put(new Image { Sprite = Flag() }).Owner.Add(new Shadow { Color = Color.White, Distance = new(0, -50) });

        stage.Sees(new Color(0.5f, 0, 0), -600, 100);
        stage.Sees(Color.Black, -500, 0);
        // Halfway between the red edge at 400 and the blue edge at 800, both colours count half.
        stage.Sees(new Color(0.5f, 0, 0.5f), x: 600);
        // The flag ends at y -200 and its shadow at -250, so -225 shows the shadow alone, and at
        // -175 the flag lies over it.
        stage.Sees(Color.White, y: -225);
        stage.Sees(Blue, y: -175);
    }

    [Fact]
    public void A_graphic_that_fails_is_logged_and_spoils_nothing_after_it()
    {
        var canvas = NewCanvas();
        canvas.Put(new Failing());
        canvas.Box(Green);

        AssertNear(Green, stage.ColorAt(960, 540));
        Assert.Contains("Out of paint", Assert.Single(stage.Errors));
    }

    [Fact]
    public void A_mask_whose_graphic_fails_hides_its_children_and_spoils_nothing_else()
    {
        var canvas = NewCanvas();
        // One masked group comes before the green box and one after it: the first may leave no
        // clip behind, and the second may not paint red over it.
        void AddMasked() => canvas.Put(new Failing()).Owner.Add(new Mask { ShowGraphic = false }).Owner.Box(Red);
        AddMasked();
        canvas.Box(Green);
        AddMasked();

        AssertNear(Green, stage.ColorAt(960, 540));
        Assert.All(stage.Errors, error => Assert.Contains("Out of paint", error));
    }

    [Fact]
    public void Drawing_a_frame_in_which_nothing_has_changed_allocates_nothing()
    {
        var canvas = NewCanvas().Put(new SoftMask(), 1920, 1080).Owner;
        canvas.Put(new Image { Sprite = Flag(), Color = Red, Fill = FillMode.Clockwise, FillAmount = 0.4f }).Owner.Add<Shadow>();
        canvas.Put(new Image { Sprite = Flag(), Offset = new(0.3f, 0) }).Owner.Add<Mask>().Owner.Box(Blue);
        canvas.Put(new Image { Sprite = Flag(), Border = new(20) });
        canvas.Put(new Panel { Shade = 0.3f, Gloss = 0.3f, RimWidth = 4, Lip = 8, ShadowBlur = 20 });
        canvas.Put(new Text { Value = "A <color=red>cat</color>", OutlineWidth = 3 });
        canvas.Put(new Text { Value = "A dog" }).SetRangeColor(2, 4, Red);
        var line = canvas.Put(new Line { Points = [.. Enumerable.Range(0, 100).Select(i => new Vector2(i / 20f, 0))] });
        using var surface = SKSurface.Create(new SKImageInfo(320, 180));
        var pixels = surface.Canvas;
        // Two frames run first, so that work done once, such as filling caches, is not measured.
        Frame();
        Frame();

        // Counts this thread alone, so tests running beside this one do not disturb the figure.
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Writes a point in place, so the line is measured with altered points and may not
        // allocate for them either.
        line.Points[50] = Vector2.One;
        Frame();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // A graphic that failed and was skipped could make the frame look free of allocations.
        stage.ExpectNoErrors();

        void Frame() => Renderer.Draw(pixels, new SKRectI(0, 0, 320, 180), Screen.WorldRect, Color.Black);
    }

    sealed class Failing : Graphic
    {
        protected override void Draw(Painter painter)
        {
            // Leaves an empty clip behind before failing; unless the renderer restores the canvas
            // state, everything drawn later disappears.
            painter.Canvas.ClipRect(SKRect.Empty);
            throw new InvalidOperationException("Out of paint");
        }
    }
}
