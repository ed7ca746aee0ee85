using System.Text;
using SkiaSharp;

namespace Pivran.Server;

/// <summary>A picture that stands on a painting. Measured from the top left, as in a drawing program.</summary>
sealed record PlacedPicture(Artwork Artwork, Vector2 Centre, float Size, float Turn, bool Flip, bool Shadow)
{
    public SKRect Box => SKRect.Create(Centre.X - Size / 2, Centre.Y - Size / 2, Size, Size);

    public override string ToString() => $"{Centre} {Size} {Turn} {Flip} {Shadow}";
}

/// <summary>A page or a cover: a backdrop that fills it, pictures on that, and on top a card for the text or the title.</summary>
/// <param name="Focus">Which part of a backdrop that is too wide shows, from 0 (its left) to 100.</param>
sealed record Painting(Vector2 Size, Artwork? Backdrop, float Focus, PlacedPicture[] Pictures)
{
    const float UsualMoment = 50;

    static readonly SKColor Ink = new(0x3B, 0x33, 0x58), Cream = new(0xFF, 0xF7, 0xE3);

    public SKRect? Card { get; init; }

    public string? Title { get; init; }

    /// <summary>The part in its middle that is painted.</summary>
    public Vector2 View { get; init; } = Size;

    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>Without a backdrop the painting keeps its transparency.</summary>
    public string Extension => Backdrop == null ? ".png" : ".jpg";

    Camera Camera { get; init; } = Camera.OnAll(Size);

    /// <summary>
    /// After mistakes it lacks what they are about. <see cref="Outline.EnsureRight"/> must come before what relies on it.
    /// </summary>
    /// <param name="seenBy">For what is added to a painting that has its own camera.</param>
    public static Painting Read(Outline source, Vector2 size, PictureLibrary library, Camera? seenBy = null)
    {
        var camera = seenBy ?? Camera.Read(source, size);
        var pictures = source.TryAll("picture", line =>
        {
            var (name, placing) =
                Named(line, ("at", 2), ("size", 1), ("turn", 1), ("flip", 0), ("shadow", 0), ("moment", 1));
            return new PlacedPicture(library.Open(name, line, placing.Number("moment") ?? UsualMoment),
                camera.See(placing.Point("at") ?? size / 2),
                camera.Zoom * (placing.Number("size") ?? 0.9f * Math.Min(size.X, size.Y)),
                placing.Number("turn") ?? 0, placing.Has("flip"), placing.Has("shadow"));
        });
        var painting = new Painting(size, null, 0, [.. pictures]);
        return source.Optional("backdrop")?.Try(line =>
        {
            var (file, framing) = Named(line, ("focus", 1));
            return painting with
            {
                Backdrop = library.OpenBackdrop(file, line),
                Focus = Math.Clamp(framing.Number("focus") ?? 50, 0, 100),
                Camera = camera,
            };
        }) ?? painting;
    }

    public OutputFile ToFile(string name)
    {
        var layout = $"{Size} {View} {Focus} {Camera} {Card} {Title} {PixelsPerUnit} {string.Join<PlacedPicture>(';', Pictures)}";
        var files = Pictures.Select(picture => picture.Artwork).Prepend(Backdrop).SelectMany(each => each?.Inputs ?? []);
        return new(name + Extension, [CodeVersion.Painting, Encoding.UTF8.GetBytes(layout), .. files], Paint);
    }

    /// <summary>The box around what the later pictures leave of a picture; empty if they hide it.</summary>
    public SKRect SeenPartOf(int picture)
    {
        const float Scale = 0.125f;

        using var seen = new SKBitmap(new SKImageInfo((int)(Size.X * Scale), (int)(Size.Y * Scale)));
        using (var canvas = new SKCanvas(seen))
        using (var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut })
        {
            canvas.Scale(Scale);
            PaintPicture(canvas, Pictures[picture] with { Shadow = false });
            foreach (var later in Pictures.Skip(picture + 1))
            {
                canvas.SaveLayer(eraser);
                PaintPicture(canvas, later with { Shadow = false });
                canvas.Restore();
            }
        }

        var box = Opaque(seen);
        return new(box.Left / Scale, box.Top / Scale, box.Right / Scale, box.Bottom / Scale);
    }

    static (string Name, Placing Placing) Named(Outline line, params (string, int)[] options)
    {
        var tokens = Placing.Tokens(line);
        return (tokens.FirstOrDefault(""), new(line, tokens.Skip(1), options));
    }

    byte[] Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(View.X * PixelsPerUnit), (int)(View.Y * PixelsPerUnit)));
        var canvas = surface.Canvas;
        canvas.Scale(PixelsPerUnit);
        canvas.Translate((View.X - Size.X) / 2, (View.Y - Size.Y) / 2);
        if (Backdrop != null)
            PaintBackdrop(canvas, Backdrop);
        using var pixels = surface.PeekPixels();
        var sky = pixels.GetPixelColor(pixels.Width / 2, 0);
        foreach (var picture in Pictures)
            PaintPicture(canvas, picture);
        if (Card is { } card)
            PaintCard(canvas, card);
        if (Title != null)
            Lettering.Paint(canvas, Title, Size, sky);

        using var image = surface.Snapshot();
        using var data = image.Encode(Backdrop == null ? SKEncodedImageFormat.Png : SKEncodedImageFormat.Jpeg, 88);
        return data.ToArray();
    }

    void PaintBackdrop(SKCanvas canvas, Artwork backdrop) => Draw(canvas, backdrop, drawn =>
    {
        canvas.Scale(Camera.BackdropZoom);
        canvas.Translate(-Camera.BackdropCorner.X, -Camera.BackdropCorner.Y);
        var scale = Math.Max(Size.X / drawn.Width, Size.Y / drawn.Height);
        canvas.Translate((Size.X - drawn.Width * scale) * Focus / 100, (Size.Y - drawn.Height * scale) / 2);
        canvas.Scale(scale);
    });

    static void PaintPicture(SKCanvas canvas, PlacedPicture picture)
    {
        var (centre, size) = (picture.Centre, picture.Size);
        if (picture.Shadow)
        {
            using var shade = Blurred(Ink.WithAlpha(60), size * 0.02f);
            canvas.DrawOval(centre.X, GroundBelow(picture), size * 0.36f, size * 0.06f, shade);
        }
        Draw(canvas, picture.Artwork, drawn =>
        {
            var scale = size / Math.Max(drawn.Width, drawn.Height);
            canvas.Translate(centre.X, centre.Y);
            canvas.RotateDegrees(picture.Turn);
            canvas.Scale(picture.Flip ? -scale : scale, scale);
            canvas.Translate(-drawn.MidX, -drawn.MidY);
        });
    }

    /// <summary>Where it stands: the height of the lowest point that is drawn.</summary>
    static float GroundBelow(PlacedPicture picture)
    {
        const int Pixels = 256;

        // In a corner a turned picture reaches farther than its size.
        var alone = picture with { Centre = new(Pixels / 2), Size = Pixels * 0.7f, Shadow = false };
        using var drawn = new SKBitmap(new SKImageInfo(Pixels, Pixels));
        using (var canvas = new SKCanvas(drawn))
            PaintPicture(canvas, alone);
        return picture.Centre.Y + (Opaque(drawn).Bottom - alone.Centre.Y) * picture.Size / alone.Size;
    }

    /// <summary>The box around all that is not transparent.</summary>
    static SKRect Opaque(SKBitmap picture)
    {
        var box = SKRect.Empty;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (picture.GetPixel(x, y).Alpha > 127)
                    box = box.IsEmpty ? SKRect.Create(x, y, 1, 1) : SKRect.Union(box, SKRect.Create(x, y, 1, 1));
        return box;
    }

    static void PaintCard(SKCanvas canvas, SKRect card)
    {
        const float Corner = 36;
        using var shade = Blurred(Ink.WithAlpha(45), 8);
        using var paper = new SKPaint { Color = Cream, IsAntialias = true };
        canvas.DrawRoundRect(card.Left, card.Top + 6, card.Width, card.Height, Corner, Corner, shade);
        canvas.DrawRoundRect(card, Corner, Corner, paper);
    }

    static SKPaint Blurred(SKColor colour, float blur) =>
        new() { Color = colour, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) };

    static void Draw(SKCanvas canvas, Artwork artwork, Action<SKRect> place)
    {
        var drawing = artwork.Drawing.Value;
        using var restore = new SKAutoCanvasRestore(canvas);
        place(drawing.CullRect);
        canvas.DrawPicture(drawing);
    }
}
