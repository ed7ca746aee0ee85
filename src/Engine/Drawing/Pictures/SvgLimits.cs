using System.Text.RegularExpressions;
using System.Xml;

namespace Pivran.Engine;

/// <summary>
/// Refuses a drawing that would take the program down before the SVG library sees it: the library follows nesting and
/// references without a limit, and an overflowing stack cannot be caught.
/// </summary>
sealed partial class SvgLimits
{
    const int Deepest = 100, MostElements = 200_000;

    static readonly XmlReaderSettings Settings = new() { DtdProcessing = DtdProcessing.Ignore };

    readonly Element document = new([], []);
    readonly Dictionary<string, Element> named = [];
    int visited;

    /// <exception cref="InvalidDataException">The drawing is beyond the limits.</exception>
    public static void Check(byte[] svg)
    {
        var limits = new SvgLimits();
        limits.Read(svg);
        limits.Visit(limits.document, depth: 0);
    }

    [GeneratedRegex("""#([^\s'")]+)""")]
    private static partial Regex Reference { get; }

    void Read(byte[] svg)
    {
        using var xml = XmlReader.Create(new MemoryStream(svg), Settings);
        Stack<Element> open = new([document]);
        while (xml.Read())
        {
            if (xml.NodeType == XmlNodeType.EndElement) open.Pop();
            if (xml.NodeType != XmlNodeType.Element) continue;

            // A picture inside is decoded whatever size it claims, and a style sheet hides what refers to what.
            if (xml.LocalName is "image" or "feImage" or "style")
                throw new InvalidDataException($"<{xml.LocalName}> is not supported.");

            var element = new Element([], []);
            open.Peek().Children.Add(element);
            if (!xml.IsEmptyElement) open.Push(element);
            while (xml.MoveToNextAttribute())
            {
                if (xml.LocalName == "id") named.TryAdd(xml.Value, element);
                else if (xml.LocalName == "href" || xml.Value.Contains("url(", StringComparison.OrdinalIgnoreCase))
                    element.References.AddRange(Reference.Matches(xml.Value).Select(match => match.Groups[1].Value));
            }
        }
    }

    void Visit(Element element, int depth)
    {
        if (depth > Deepest) throw new InvalidDataException("it is nested too deeply, or refers to itself.");
        if (++visited > MostElements) throw new InvalidDataException("it has too many parts.");
        foreach (var child in element.Children) Visit(child, depth + 1);
        foreach (var id in element.References)
            if (named.TryGetValue(id, out var target)) Visit(target, depth + 1);
    }

    sealed record Element(List<Element> Children, List<string> References);
}
