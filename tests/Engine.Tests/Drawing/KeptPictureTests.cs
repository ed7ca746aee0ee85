using SkiaSharp;
using static Pivran.Engine.Tests.Sketch;

namespace Pivran.Engine.Tests;

public sealed class KeptPictureTests : IDisposable
{
    const int Width = 480, Height = 270;

    const int Tolerance = 24;

    readonly Stage stage = new();
    readonly SKSurface seen = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
    readonly KeptPicture kept;

    public KeptPictureTests() => kept = new(seen, new(Width, Height));

    public void Dispose()
    {
        seen.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void Whatever_changes_the_picture_is_the_same_as_one_drawn_anew()
    {
        var puppet = Puppet.On(stage);
        var canvas = NewCanvas(order: 1);
        var back = canvas.Put(new Image { Sprite = Flag(), Alpha = 0.5f }, 1500, 900);
        var masked = canvas.Put(new RectMask(), 300, 300);
        masked.Owner.AnchoredPosition = new(-600, 200);
        var inside = masked.Owner.Put(new Image { Sprite = Flag() });
        var soft = canvas.Put(new SoftMask(), 300, 300);
        soft.Owner.AnchoredPosition = new(600, 200);
        soft.Owner.Box(Green);
        var panel = canvas.Put(new Panel { Shade = 0.3f, Gloss = 0.3f, RimWidth = 4, Lip = 8, ShadowBlur = 20 }, 300, 200);
        var text = canvas.Put(new Text { Value = "A cat", OutlineWidth = 3 });
        text.Owner.AnchoredPosition = new(0, -300);
        var line = canvas.Put(new Line { Points = [Vector2.Zero, Vector2.One], Alpha = 0.5f });
        var petals = canvas.Put(new ParticleEffect { Rate = 20 }, 100, 100);
        var beam = canvas.Put(new Quad { Corners = [new(0, 0), new(0, 50), new(50, 50), new(50, 0)] });
        var group = panel.Owner.Add<CanvasGroup>();
        ExpectSamePicture("the first frame");

        Action[] changes =
        [
            () => { },
            () => panel.Owner.AnchoredPosition = new(300, 0),
            () => panel.Radius = 90,
            () => panel.RimWidth = 12,
            () => panel.Color = Red,
            () => (panel.Fill, panel.FillAmount) = (FillMode.Clockwise, 0.7f),
            () => group.Alpha = 0.4f,
            () => group.Paleness = 1,
            () => panel.Owner.Add<Shadow>().Distance = new(40, -40),
            () => panel.Owner.Rotation = 30,
            () => inside.Owner.AnchoredPosition = new(50, 20),
            () => masked.Owner.Size = new(200, 350),
            () => soft.Softness = new(100),
            () => text.Value = "A dog",
            () => text.SetRangeColor(0, 0, Red),
            () => text.OutlineWidth = 9,
            () => line.Points[1] = new(-3, 2),
            () => beam.Corners[2] = new(200, 200),
            () => back.Sprite = Drawn("""<circle cx="50" cy="50" r="40" fill="#f0f"/>"""),
            () => back.Border = new(20),
            () => puppet.Play("spin", loop: true),
            () => panel.Owner.MoveToBack(),
            () => text.Owner.SetActive(false),
            () => canvas.Box(Blue, 100),
            () => petals.Owner.Destroy(),
            () => Camera.Main.Background = Blue,
            () => canvas.Destroy(),
        ];
        for (var i = 0; i < changes.Length; i++)
        {
            changes[i]();
            for (var frame = 0; frame < 3; frame++)
            {
                stage.Step();
                ExpectSamePicture($"change {i}, frame {frame}");
            }
        }
    }

    [Fact]
    public void Only_what_has_changed_is_drawn_again()
    {
        var canvas = NewCanvas();
        var still = canvas.Put(new Counting());
        var moving = canvas.Box(Red, 50);
        moving.Owner.AnchoredPosition = new(700, 0);
        kept.Refresh();
        var before = still.Drawings;

        moving.Owner.AnchoredPosition = new(710, 0);

        Assert.NotEmpty(kept.Refresh());
        Assert.Equal(before, still.Drawings);
    }

    void ExpectSamePicture(string when)
    {
        kept.Refresh();
        using var anew = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
        Renderer.Draw(anew.Canvas, SKRectI.Create(Width, Height), Screen.WorldRect, Camera.ScreenBackground);
        using var seenPixels = seen.PeekPixels();
        using var anewPixels = anew.PeekPixels();
        var one = seenPixels.GetPixelSpan();
        var other = anewPixels.GetPixelSpan();
        for (var i = 0; i < one.Length; i++)
        {
            if (!IsAmongNeighbours(one[i], other, i))
                Assert.Fail($"After {when}, pixel {i / 4 % Width}, {i / 4 / Width} is stale: {one[i]} instead of {other[i]}.");
        }

        stage.ExpectNoErrors();
    }

    /// <summary>An edge may come out different by a part of a pixel when only a part of it is drawn.</summary>
    static bool IsAmongNeighbours(byte value, ReadOnlySpan<byte> pixels, int index)
    {
        var (least, most) = (255, 0);
        for (var y = -1; y <= 1; y++)
        {
            for (var x = -1; x <= 1; x++)
            {
                var neighbour = index + 4 * (y * Width + x);
                if (neighbour < 0 || neighbour >= pixels.Length) continue;
                (least, most) = (Math.Min(least, pixels[neighbour]), Math.Max(most, pixels[neighbour]));
            }
        }

        return value >= least - Tolerance && value <= most + Tolerance;
    }

    /// <summary>Counts how often it is really drawn, and not only asked what it would draw.</summary>
    sealed class Counting : Graphic
    {
        public int Drawings { get; private set; }

        protected internal override Rect? Bounds => Owner.Rect;

        protected override void Draw(Painter painter)
        {
            if (painter.Canvas.Notes is null) Drawings++;
            painter.DrawRect(Owner.Rect, painter.Tint);
        }
    }
}
