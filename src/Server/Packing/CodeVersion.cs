using System.Reflection;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Pivran.Server;

/// <summary>
/// Hashes of the code that makes the served files, taken by the build from the sources that Server.csproj lists.
/// They count among a file's inputs, so that changed code makes it again and any other change does not.
/// </summary>
static class CodeVersion
{
    public static byte[] Painting { get; } = Of("PaintingCode", typeof(SKCanvas), typeof(SKSvg));

    public static byte[] Acting { get; } = Of("ActingCode");

    public static byte[] Scoring { get; } = Of("ScoringCode");

    public static byte[] Packing { get; } = Of("PackingCode");

    /// <param name="libraries">A type of each package whose version counts too.</param>
    static byte[] Of(string key, params Type[] libraries)
    {
        var metadata = typeof(CodeVersion).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>();
        var sources = metadata.Single(each => each.Key == key).Value!.Split(' ').Order(StringComparer.Ordinal);
        var all = sources.Concat(libraries.Select(type => type.Assembly.FullName!));
        return Fingerprint.Of(all.Select(Encoding.UTF8.GetBytes)).Bytes;
    }
}
