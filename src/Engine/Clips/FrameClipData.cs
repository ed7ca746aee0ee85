using System.Text;
using System.Text.Json.Nodes;
using SkiaSharp;
using SkiaSharp.Resources;
using SkiaSharp.Skottie;

namespace Pivran.Engine;

/// <summary>What a .clip file holds: a Lottie animation, whose pictures are files of their own that clips can share.</summary>
public sealed class FrameClipData
{
    const int LongestSeconds = 600;

    readonly JsonArray assets;

    /// <summary>All of the document but its assets, as the members of a JSON object with the closing brace.</summary>
    readonly string rest;

    /// <exception cref="InvalidDataException">The text is no animation, or one that would not end.</exception>
    public FrameClipData(string json)
    {
        var document = JsonNode.Parse(json) as JsonObject ?? throw new InvalidDataException("It is no Lottie animation.");
        float Number(string key) => (float?)document[key] ?? 0;

        Size = new Vector2(Number("w"), Number("h"));
        FrameRate = Number("fr");
        FrameCount = (int)(Number("op") - Number("ip"));
        if (!(Size.X > 0 && Size.Y > 0 && FrameRate > 0 && FrameCount > 0 && FrameCount / FrameRate <= LongestSeconds))
            throw new InvalidDataException("It has no sensible size, frame rate or length.");

        assets = document["assets"]?.AsArray() ?? [];
        document.Remove("assets");
        rest = document.ToJsonString()[1..];
    }

    public Vector2 Size { get; }
    public float FrameRate { get; }
    public int FrameCount { get; }

    /// <summary>Skottie gets every picture embedded, so a downloaded clip cannot reach for files or addresses.</summary>
    internal Animation? Build(Func<string, byte[]?> getResource)
    {
        var embedded = assets.DeepClone().AsArray();
        foreach (var asset in embedded.OfType<JsonObject>())
        {
            if (asset["p"]?.ToString() is not { } name || name.StartsWith("data:", StringComparison.Ordinal)) continue;
            asset["p"] = getResource(name) is { } bytes ? $"data:image/png;base64,{Convert.ToBase64String(bytes)}" : "";

            // The picture's folder: Skottie leaves out a picture that names none.
            asset["u"] = "";
        }

        using var json = SKData.CreateCopy(Encoding.UTF8.GetBytes($"{{\"assets\":{embedded.ToJsonString()},{rest}"));
        using var pictures = new DataUriResourceProvider();
        using var builder = Animation.CreateBuilder();
        return builder.SetResourceProvider(pictures).Build(json);
    }
}
