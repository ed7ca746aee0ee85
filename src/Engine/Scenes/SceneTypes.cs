using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>
/// The components and records that scene files may name: those marked <see cref="SceneAttribute"/>, and no others.
/// </summary>
public static class SceneTypes
{
    static readonly string[] GamesAssemblies = ["Pivran.Games", "Pivran.ModuleGames"];

    const string HostAssembly = "Pivran.Desktop";

    static readonly string[] AssemblyNames = ["Pivran.Engine", "Pivran.Kit", "Pivran.Module", .. GamesAssemblies, "Pivran.Tools"];

    /// <summary>
    /// Where each type's definition lies. Tests bring components of their own, and so does the host, whose scenes never travel
    /// by download.
    /// </summary>
    static readonly Lazy<ILookup<string, (Module Module, int Token)>> Definitions = new(() =>
        Load([.. AssemblyNames, HostAssembly])
            .Union(AppDomain.CurrentDomain.GetAssemblies().Where(assembly => assembly.FullName!.StartsWith("Pivran.")))
            .SelectMany(DefinitionsIn).ToLookup(type => type.Name, type => (type.Module, type.Token)));

    static readonly ConcurrentDictionary<string, Type[]> nameable = new();

    /// <summary>Whether the whole program lies here, so that a name that is not known is a mistake.</summary>
    public static bool AreComplete { get; } =
        AssemblyNames.Append(HostAssembly).All(name => File.Exists(Path.Combine(AppContext.BaseDirectory, $"{name}.dll")));

    /// <summary>Looks through the program's types on a worker, which the first scene file would have to wait for.</summary>
    public static void Prepare() => Task.Run(() => Definitions.Value);

    /// <summary>The classes in a class's own assembly that derive from it. The others are not even loaded.</summary>
    public static IEnumerable<Type> DerivedFrom(Type parent)
    {
        var reader = MetadataOf(parent.Assembly)!;
        HashSet<EntityHandle> found = [MetadataTokens.EntityHandle(parent.MetadataToken)];
        for (var known = 0; known < found.Count;)
        {
            known = found.Count;
            found.UnionWith(reader.TypeDefinitions.Where(type => found.Contains(reader.GetTypeDefinition(type).BaseType))
                .Select(type => (EntityHandle)type).ToList());
        }

        return found.Select(type => parent.Module.ResolveType(MetadataTokens.GetToken(type))).Where(type => !type.IsAbstract);
    }

    /// <summary>Changes whenever a type or a field that scene files can name is added, removed, renamed or retyped.</summary>
    public static string Fingerprint()
    {
        var lines = Load(AssemblyNames).SelectMany(assembly => assembly.GetTypes()).Where(IsNameable)
            .Select(type => $"{type}:{string.Join(',', SceneFields.Of(type).Select(member => $"{member.Type} {member.Name}"))}")
            .Order(StringComparer.Ordinal);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines))));
    }

    internal static bool IsMarked(Type type) => type.IsDefined(typeof(SceneAttribute), inherit: true);

    /// <summary>
    /// Looks in the file's namespace, then among those of engine, kit and module, then among those of the games.
    /// </summary>
    internal static Type Find(XObject place, string name)
    {
        var named = Named(name[(name.LastIndexOf('.') + 1)..])
            .Where(type => $".{type.FullName!.Replace('+', '.')}".EndsWith($".{name}", StringComparison.Ordinal))
            .ToList();
        var namespaces = place.Scene().Namespaces;
        var nearest = named.GroupBy(type => Distance(type, namespaces)).MinBy(equals => equals.Key)?.ToList();
        return nearest switch
        {
            [var type] => type,
            null => throw place.Error($"There is no component or scene record '{name}'."
                + Spelling.Suggest(name, Definitions.Value.Select(same => same.Key).Where(known => Named(known) is not []))),
            _ => throw place.Error($"'{name}' may be {string.Join(" or ", nearest)}: name its namespace on the root."),
        };
    }

    static int Distance(Type type, string[] namespaces) => Array.IndexOf(namespaces, type.Namespace) is >= 0 and var index
        ? index
        : namespaces.Length + (GamesAssemblies.Contains(type.Assembly.GetName().Name) ? 1 : 0);

    static bool IsNameable(Type type) => type is { IsAbstract: false, ContainsGenericParameters: false } && IsMarked(type);

    static Type[] Named(string shortName) => nameable.GetOrAdd(shortName, static name =>
        [.. Definitions.Value[name].Select(type => type.Module.ResolveType(type.Token)).Where(IsNameable)]);

    /// <summary>
    /// Reads the names alone: a start needs a few of these thousands of types, and loading them all takes a good part of it.
    /// </summary>
    static List<(string Name, Module Module, int Token)> DefinitionsIn(Assembly assembly)
    {
        if (MetadataOf(assembly) is not { } reader)
            return [];

        return [.. reader.TypeDefinitions
            .Select(type =>
                (Name: reader.GetString(reader.GetTypeDefinition(type).Name), assembly.ManifestModule, MetadataTokens.GetToken(type)))
            .Where(type => !IsMadeByCompiler(type.Name))];

        static bool IsMadeByCompiler(string name) => name.StartsWith('<');
    }

    static unsafe MetadataReader? MetadataOf(Assembly assembly) =>
        assembly.TryGetRawMetadata(out var start, out var length) ? new(start, length) : null;

    /// <summary>Read from beside the program: nothing refers to games by type, and the packer not even to the module.</summary>
    static IEnumerable<Assembly> Load(string[] names) => names
        .Select(name => Path.Combine(AppContext.BaseDirectory, $"{name}.dll")).Where(File.Exists).Select(Assembly.LoadFrom);
}
