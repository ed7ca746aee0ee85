using System.Xml;
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>A parsed scene or configuration file. docs/scenes.md describes the form.</summary>
public sealed class SceneFile
{
    public const string Extension = ".scene";
    public const string ConfigExtension = ".config";

    /// <summary>Deeper than any hand-written tree; what arrives by download must not overflow the stack.</summary>
    internal const int MaxDepth = 64;

    /// <summary>What the root says about the file itself.</summary>
    internal static readonly string[] HeadAttributes = ["namespace", "group", "browse"];

    [ThreadStatic] static List<string>? underWay;

    SceneFile(AssetFile file, XElement root)
    {
        File = file;
        Root = root;
    }

    /// <summary>The asset group that the file is packed into; without one it lies beside the program or in its game.</summary>
    public string? Group => (string?)Root.Attribute("group");

    /// <summary>Whether the scene can be opened alone: it has its own canvas, unless its root says otherwise.</summary>
    public bool OpensAlone => (string?)Root.Attribute("browse") is { } said
        ? said == "true"
        : Root.Name == "Canvas" || ((string?)Root.Attribute("with") ?? "").Split(' ').Contains("Canvas");

    internal AssetFile File { get; }

    internal XElement Root { get; }

    internal string[] Namespaces =>
        ((string?)Root.Attribute("namespace") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <exception cref="AssetException">It is no well-formed XML.</exception>
    public static SceneFile Parse(AssetFile file)
    {
        var settings = new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true };
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(file.Bytes), settings);
            var document = XDocument.Load(reader, LoadOptions.SetLineInfo);
            var scene = new SceneFile(file, document.Root!);
            document.AddAnnotation(scene);
            return document.Descendants().FirstOrDefault(element => element.Ancestors().Skip(MaxDepth).Any()) is { } deep
                ? throw deep.Error("The elements are nested too deeply.")
                : scene;
        }
        catch (XmlException error)
        {
            throw new AssetException($"{file.Path}:{Math.Max(error.LineNumber, 1)}", error.Message);
        }
    }

    internal static SceneObject ReadTemplate(AssetFile file) => Read(file, scene => new SceneBuilder().Build(scene));

    internal static object ReadConfig(AssetFile file) => Read(file, scene =>
        new SceneValues(scope: null).Record(SceneTypes.Find(scene.Root, scene.Root.Name.LocalName), scene.Root));

    /// <summary>Reads a file, which may need others, but never itself.</summary>
    internal static T Read<T>(AssetFile file, Func<SceneFile, T> read)
    {
        underWay ??= [];
        if (underWay.Contains(file.Path) || underWay.Count > MaxDepth)
            throw new AssetException(file.Path, $"It needs itself: {string.Join(" > ", [.. underWay, file.Path])}.");

        underWay.Add(file.Path);
        try
        {
            return read(Parse(file));
        }
        finally
        {
            underWay.RemoveAt(underWay.Count - 1);
        }
    }
}

/// <summary>A file counts on an object, a component or a picture that is not there.</summary>
sealed class MissingPartException(string message) : Exception(message);

static class SceneNodeExtensions
{
    public static SceneFile Scene(this XObject node) => node.Document!.Annotation<SceneFile>()!;

    public static AssetException Error(this XObject node, string problem, Exception? cause = null) =>
        new($"{node.Scene().File.Path}:{((IXmlLineInfo)node).LineNumber}", problem, cause);

    /// <summary>Gives whatever goes wrong the place of this node.</summary>
    public static T Blame<T>(this XObject node, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (Exception error) when (error is not AssetException)
        {
            var cause = error is System.Reflection.TargetInvocationException { InnerException: { } inner } ? inner : error;
            throw node.Error(node is XAttribute attribute ? $"{attribute}: {cause.Message}" : cause.Message, cause);
        }
    }

    public static void Blame(this XObject node, Action work) => node.Blame(() =>
    {
        work();
        return true;
    });

    /// <summary>Elements that begin in lower case fill a field; the others are objects, components and records.</summary>
    public static bool IsField(this XElement element) => !char.IsUpper(element.Name.LocalName[0]);

    /// <summary>The attributes apart from those that speak of the whole file.</summary>
    public static IEnumerable<XAttribute> OwnAttributes(this XElement element) => element.Attributes()
        .Where(attribute => element.Parent != null || !SceneFile.HeadAttributes.Contains(attribute.Name.LocalName));

    public static void RefuseText(this XElement element)
    {
        if (element.Nodes().OfType<XText>().FirstOrDefault(text => !string.IsNullOrWhiteSpace(text.Value)) is { } stray)
            throw stray.Error($"<{element.Name}> holds no text, but here stands '{stray.Value.Trim()}'.");
    }
}
