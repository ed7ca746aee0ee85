using System.Text;
using SkiaSharp;
using static Pivran.Engine.Tests.Sketch;

namespace Pivran.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    readonly Stage stage = new();

    public static TheoryData<byte[]> Damaged =>
    [
        Array.Empty<byte>(),
        Encoding.UTF8.GetBytes("Not found"),
        Encoding.UTF8.GetBytes("<html><body>Not found</body></html>"),
        Encoding.UTF8.GetBytes("""<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect"""),
        Encoding.UTF8.GetBytes("""<svg xmlns="http://www.w3.org/2000/svg" width="1e12" height="1e12"><g/></svg>"""),
        Flag().Texture.EncodePng()[..^60],
    ];

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    [InlineData(SKEncodedImageFormat.Webp)]
    public void A_picture_is_read_by_its_content_and_keeps_name_size_and_colours(SKEncodedImageFormat format)
    {
        using var bitmap = SKBitmap.Decode(Flag().Texture.EncodePng());

        var texture = Texture.Decode(bitmap.Encode(format, 100).ToArray(), "flag.svg");

        Assert.Equal(("flag.svg", 200, 100), (texture.Name, texture.Width, texture.Height));
        AssertNear(Red, texture.GetPixel(10, 90));
        var small = texture.Scaled(20, 10).GetPixels();
        AssertNear(Blue, small[0]);
        AssertNear(Green, small[^1]);
    }

    [Theory]
    [MemberData(nameof(Damaged))]
    public void A_damaged_picture_is_refused_by_name(byte[] bytes) =>
        Assert.Contains("\"cover\"", Assert.Throws<InvalidDataException>(() => Texture.Decode(bytes, "cover")).Message);

    [Fact]
    public void Pixels_that_were_made_ahead_are_shown_at_that_size_and_no_other()
    {
        var texture = Texture.Decode(Encoding.UTF8.GetBytes(
            """<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="200" height="300" fill="#f00"/></svg>"""));
        var image = NewCanvas().Put(new Image { Texture = texture }, 400, 300);

        texture.MakePixelsAhead();
        stage.Sees(Red, -100);
        texture.MakePixelsAhead();
        image.Owner.Size = new(1200, 900);
        stage.Sees(Red, -500, 400);
    }

    [Theory]
    [InlineData("""<rect width="200" height="100" fill="#f00" opacity=".5"/>""", 0.5f)]
    [InlineData("""<path d="M0 50H200" fill="none" stroke="#f00" stroke-width="40" opacity=".5"/>""", 0.5f)]
    [InlineData("""<g stroke="#f00" stroke-width="200"><rect width="200" height="100" fill="#0f0" opacity=".5"/></g>""", 0.5f)]
    [InlineData("""
        <linearGradient id="a"><stop stop-color="#f00" stop-opacity=".5"/><stop offset="1" stop-color="#f00" stop-opacity=".5"/>
        </linearGradient><rect width="200" height="100" fill="url(#a)" opacity=".5"/>
        """, 0.25f)]
    [InlineData("""<g fill-opacity=".5"><rect width="200" height="100" fill="#f00" opacity=".5"/></g>""", 0.25f)]
    public void A_see_through_shape_fades_as_a_whole(string shape, float share)
    {
        var picture = Drawn($"""<rect width="200" height="100" fill="#00f"/>{shape}""");

        AssertNear(new(share, 0, 1 - share), picture.Texture.GetPixel(100, 50));
    }

    [Fact]
    public void A_vector_picture_cannot_pull_in_a_file_of_the_machine()
    {
        var secret = Path.Combine(stage.DataFolder, "secret.png");
        File.WriteAllBytes(secret, Flag().Texture.EncodePng());

        Assert.Throws<InvalidDataException>(() => Drawn($"""<image width="9" height="9" href="{new Uri(secret)}"/>"""));
    }

    [Theory]
    [InlineData("<g>", "</g>", 20_000, "too deeply")]
    [InlineData("""<use id="a{0}" href="#a{1}"/>""", "", 5000, "too deeply")]
    [InlineData("""<g id="a{0}"><use href="#a{1}"/><use href="#a{1}"/></g>""", "", 40, "too many")]
    [InlineData("""<style>.a{0}{{fill:url(#a{1})}}</style><pattern id="a{0}"><g class="a{0}"/></pattern>""", "", 9, "<style>")]
    public void A_vector_picture_that_would_overflow_the_stack_or_never_end_is_refused(
        string opening, string closing, int times, string reason)
    {
        var content = Enumerable.Range(0, times).Select(i => string.Format(opening, i, i + 1))
            .Concat(Enumerable.Repeat(closing, times));

        Assert.Contains(reason, Assert.Throws<InvalidDataException>(() => Drawn(string.Concat(content))).Message);
    }

    [Fact]
    public void A_camera_that_sees_its_own_display_still_fills_its_texture_whole()
    {
        var (canvas, target) = (NewCanvas(), new RenderTexture(192, 108));
        canvas.Put(new Image { Texture = target });
        canvas.Box(Red);

        new SceneObject("Eye").Add(new Camera { Target = target }).Render();

        AssertNear(Red, target.GetPixel(96, 54));
    }

    [Fact]
    public void A_drawn_texture_that_is_shown_at_about_its_own_size_stays_sharp_between_two_pixels()
    {
        var target = new RenderTexture(200, 100);
        target.CopyFrom(Flag().Texture);
        NewCanvas().Put(new Image { Texture = target }, 200.6f, 100.4f).Owner.AnchoredPosition = new(0.4f, 0);

        var picture = Screen.Capture(1920);

        AssertNear(Red, picture.GetPixel(959, picture.Height / 2 + 20));
        AssertNear(Green, picture.GetPixel(960, picture.Height / 2 + 20));
    }

    [Fact]
    public void A_small_vector_picture_has_sharp_edges_in_a_small_window_and_then_at_4K()
    {
        NewCanvas().Put(new Image { Sprite = Flag() }, 960, 480);

        foreach (var width in new[] { 1024, 3840 })
        {
            var picture = Screen.Capture(width);
            AssertNear(Red, picture.GetPixel(width / 2 - 1, picture.Height / 2 + 20));
            AssertNear(Green, picture.GetPixel(width / 2, picture.Height / 2 + 20));
            picture.Destroy();
        }
    }

    [Fact]
    public void A_picture_is_tinted_keeps_its_aspect_on_request_and_gives_its_native_size()
    {
        var image = NewCanvas().Put(new Image { Sprite = Flag(), Color = new(0.5f, 1, 1) });
        stage.Sees(new Color(0.5f, 0, 0), -100, 150);

        image.KeepAspect = true;
        stage.Sees(Color.Black, 100, 150);
        stage.Sees(Green, 190, 90);
        image.SetNativeSize();
        Assert.Equal(new Vector2(200, 100), image.Owner.Size);
    }

    [Theory]
    [InlineData(FillMode.FromLeft, -150, 0, 0, 0)]
    [InlineData(FillMode.FromRight, 150, 0, 0, 0)]
    [InlineData(FillMode.FromBottom, 0, -150, 0, 0)]
    [InlineData(FillMode.FromTop, 0, 150, 0, 0)]
    [InlineData(FillMode.Clockwise, 190, 190, -100, 100)]
    [InlineData(FillMode.CounterClockwise, -190, 190, -100, -100)]
    public void A_quarter_fill_shows_only_its_quarter(FillMode fill, int shownX, int shownY, int emptyX, int emptyY)
    {
        NewCanvas().Put(new Image { Fill = fill, FillAmount = 0.25f });

        stage.Sees(Color.White, shownX, shownY);
        stage.Sees(Color.Black, emptyX, emptyY);
    }

    [Theory]
    [InlineData(1, 40)]
    [InlineData(2, 20)]
    public void Nine_slice_edges_keep_their_thickness(float density, int top)
    {
        var framed =
            Drawn("""<rect width="200" height="100" fill="#f00"/><rect x="20" y="40" width="160" height="50" fill="#00f"/>""");
        NewCanvas().Put(new Image { Sprite = framed, Border = new(30, 50, 30, 20), Density = density }, 1000, 800);

        stage.Sees(Red, y: 400 - top + 6);
        stage.Sees(Blue, y: 400 - top - 6);
    }

    [Fact]
    public void An_offset_scrolls_the_picture_round()
    {
        NewCanvas().Put(new Image { Sprite = Flag(), Offset = new(-1.25f, 0) });

        stage.Sees(Green, -150, 100);
        stage.Sees(Red, 50, 100);
        stage.Sees(Blue, 0, -100);
    }

    [Fact]
    public void Destroying_a_sprite_leaves_its_texture_and_a_destroyed_texture_counts_as_no_picture()
    {
        var first = Flag();
        NewCanvas().Put(new Image { Sprite = new Sprite(first.Texture) });

        first.Destroy();
        stage.Sees(Blue, y: -100);
        first.Texture.Destroy();
        stage.Sees(Color.White, y: -100);
    }
}
