using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>One piece of a picture. Its id is "slot" or "slot:look"; its area is in the picture's units, y down.</summary>
sealed record PicturePart(string Id, Sprite Sprite, Rect Area, string Svg = "")
{
    public string Slot { get; } = Id.Split(':')[0];

    public string Look { get; } = Id.Split(':')[^1];
}

/// <summary>
/// Cuts an SVG into its outermost groups that have an id. What lies between them becomes parts without a name to use.
/// </summary>
static partial class PictureCutter
{
    static readonly string[] Definitions =
        ["defs", "style", "title", "linearGradient", "radialGradient", "clipPath", "mask", "filter"];

    public static (Vector2 Size, List<PicturePart> Parts) Cut(AssetFile picture)
    {
        var root = Parse(picture);
        var pieces = new List<(string Id, List<XElement> Elements)>();
        var loose = false;
        foreach (var element in root.Elements().Where(element => !Definitions.Contains(element.Name.LocalName)))
        {
            var id = element.Name.LocalName == "g" ? element.Attribute("id")?.Value : null;
            if (id != null || !loose)
                pieces.Add((id ?? $"{picture.Name}#{pieces.Count}", []));
            pieces[^1].Elements.Add(element);
            loose = id == null;
        }
        if (pieces.Count == 0)
            throw new AssetException(picture.Path, "The picture is empty.");

        var named = root.Descendants().Where(element => element.Attribute("id") != null)
            .ToLookup(element => element.Attribute("id")!.Value);
        var parts = pieces.InParallel(piece => Draw(piece.Id, Alone(root, piece.Elements, named)));
        return (parts[0].Size, [.. parts.Select(drawn => drawn.Part)]);
    }

    /// <summary>The part in other colours; null when it has none of them.</summary>
    public static Sprite? Recolour(PicturePart part, List<(string From, string To)> colours)
    {
        var svg = Reference.Replace(part.Svg, found =>
            colours.Find(colour => colour.From.Equals(found.Value, StringComparison.OrdinalIgnoreCase)).To ?? found.Value);
        return svg == part.Svg ? null : Draw(part.Id, svg).Part.Sprite;
    }

    [GeneratedRegex("""#([^\s)"']+)""")]
    private static partial Regex Reference { get; }

    static XElement Parse(AssetFile picture)
    {
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(picture.Bytes), new() { DtdProcessing = DtdProcessing.Ignore });
            return XElement.Load(reader);
        }
        catch (XmlException error)
        {
            throw new AssetException(picture.Path, $"It is no SVG that can be cut into parts: {error.Message}", error);
        }
    }

    /// <summary>
    /// A picture of these elements only, with just the definitions that they need: each part is parsed by itself.
    /// </summary>
    static string Alone(XElement root, List<XElement> elements, ILookup<string, XElement> named)
    {
        var needed = new List<XElement>(elements);
        for (var i = 0; i < needed.Count; i++)
            foreach (var attribute in needed[i].DescendantsAndSelf().Attributes())
                foreach (var target in Reference.Matches(attribute.Value).SelectMany(found => named[found.Groups[1].Value]))
                    if (!target.AncestorsAndSelf().Any(needed.Contains))
                        needed.Add(target);

        var space = root.Name.Namespace;
        var definitions = new XElement(space + "defs", root.Descendants(space + "style"), needed.Skip(elements.Count));
        return new XElement(root.Name, root.Attributes(), definitions, elements).ToString(SaveOptions.DisableFormatting);
    }

    static (PicturePart Part, Vector2 Size) Draw(string id, string svg)
    {
        var texture = VectorTexture.ReadTrimmed(Encoding.UTF8.GetBytes(svg), id, out var area, out var size);
        return (new(id, new Sprite(texture), area, svg), size);
    }
}
