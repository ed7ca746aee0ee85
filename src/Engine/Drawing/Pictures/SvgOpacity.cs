using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>
/// Makes see-through shapes cheap to draw. An element with an "opacity" is drawn on a layer as large as the whole picture,
/// which takes milliseconds. A shape that is only filled or only stroked looks the same with a see-through paint.
/// </summary>
static class SvgOpacity
{
    static readonly HashSet<string> Shapes = ["path", "rect", "circle", "ellipse", "line", "polyline", "polygon"];

    /// <summary>With one of these on a shape or around it, the layer may make a difference.</summary>
    static readonly HashSet<string> Complications =
        ["style", "filter", "fill-opacity", "stroke-opacity", "marker", "marker-start", "marker-mid", "marker-end"];

    public static byte[] MoveIntoPaints(byte[] svg)
    {
        if (svg.AsSpan().IndexOf(" opacity="u8) < 0) return svg;

        using var reader = XmlReader.Create(new MemoryStream(svg), new() { DtdProcessing = DtdProcessing.Ignore });
        var root = XElement.Load(reader);
        foreach (var element in root.Descendants())
        {
            if (element.Attribute("opacity") is not { } opacity || !HasOnePaint(element)) continue;
            opacity.Remove();
            element.SetAttributeValue("fill-opacity", opacity.Value);
            element.SetAttributeValue("stroke-opacity", opacity.Value);
        }

        return Encoding.UTF8.GetBytes(root.ToString(SaveOptions.DisableFormatting));
    }

    static bool HasOnePaint(XElement element) => Shapes.Contains(element.Name.LocalName)
        && !element.AncestorsAndSelf().Attributes().Any(attribute => Complications.Contains(attribute.Name.LocalName))
        && (Inherited(element, "fill") is "none" || Inherited(element, "stroke") is null or "none");

    static string? Inherited(XElement element, string name) =>
        element.AncestorsAndSelf().Attributes(name).FirstOrDefault()?.Value;
}
