using SkiaSharp;
using Svg.Skia;

namespace Pivran.Server;

/// <summary>Something to paint with. It is drawn only when a painting that shows it has changed, and then once.</summary>
/// <param name="Inputs">All that the drawing depends on.</param>
sealed record Artwork(byte[][] Inputs, Lazy<SKPicture> Drawing)
{
    public static Artwork OfSvg(string path) =>
        new([Fingerprint.Of(File.ReadAllBytes(path)).Bytes], new(() => Clipped(ReadSvg(path))));

    /// <summary>An SVG file that is packed as it is, once it has been seen to be a picture.</summary>
    public static OutputFile Unpainted(string path)
    {
        var bytes = File.ReadAllBytes(path);
        return new(Path.GetFileName(path), [bytes], () =>
        {
            ReadSvg(path).Dispose();
            return bytes;
        });
    }

    /// <summary>Some pictures have parts outside their frame, which a sprite never shows either.</summary>
    static SKPicture Clipped(SKPicture drawing)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(drawing.CullRect);
        canvas.ClipRect(drawing.CullRect);
        canvas.DrawPicture(drawing);
        return recorder.EndRecording();
    }

    static SKPicture ReadSvg(string path)
    {
        try
        {
            return new SKSvg().Load(path) is { CullRect: { Width: > 0, Height: > 0 } } drawing
                ? drawing
                : throw new SourceException(path, "This is no SVG picture with a size.");
        }
        catch (System.Xml.XmlException error)
        {
            throw new SourceException($"{path}({error.LineNumber})", error.Message);
        }
    }
}
