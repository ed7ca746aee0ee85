namespace Pivran.Engine;

/// <summary>
/// The paths of a store in their fixed order, and the rules by which a name finds one. Letter case never counts.
/// </summary>
public sealed class AssetIndex
{
    /// <summary>What lies in this folder is packed once and can be named from everywhere.</summary>
    public const string SharedFolder = "Shared/";

    /// <summary>The library's pictures. Only its whole path names one, so that they hide nothing.</summary>
    public const string LibraryFolder = "library/";

    const StringComparison AnyCase = StringComparison.OrdinalIgnoreCase;

    readonly ILookup<string, string> byName;

    public AssetIndex(IEnumerable<string> paths)
    {
        Paths = [.. paths.OrderBy(path => path.ToLowerInvariant(), StringComparer.Ordinal)];
        byName = Paths
            .SelectMany(path => new[] { ShortName(path), Path.GetFileName(path) }.Distinct(), (path, name) => (path, name))
            .ToLookup(entry => entry.name, entry => entry.path, StringComparer.OrdinalIgnoreCase);
        HasShared = Paths.Any(IsShared);
    }

    public IReadOnlyList<string> Paths { get; }

    internal bool HasShared { get; }

    public static bool IsShared(string path) => path.StartsWith(SharedFolder, StringComparison.Ordinal);

    public static bool IsInLibrary(string path) => path.StartsWith(LibraryFolder, StringComparison.Ordinal);

    public static string ShortName(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>
    /// The paths that end in the name, which may leave out folders and the extension. A whole path comes first.
    /// </summary>
    public IEnumerable<string> Named(string name) => byName[Path.GetFileName(name)]
        .Where(path => EndsIn(path, name) || EndsIn(WithoutExtension(path), name))
        .Where(path => !IsInLibrary(path) || IsInLibrary(name))
        .OrderByDescending(path => path.Equals(name, AnyCase));

    /// <summary>
    /// What a file means by a name: something in or below its own folder, else in a parent folder, nearest first.
    /// </summary>
    /// <returns>Several only where the name is ambiguous.</returns>
    public List<string> Near(string from, string name, Func<string, bool> fits)
    {
        var candidates = Named(name).Where(fits).ToList();
        List<string> In(string folder) => candidates.FindAll(path =>
            path.Equals(folder + name, AnyCase) || WithoutExtension(path).Equals(folder + name, AnyCase));

        var own = FolderOf(from);
        var found = In(own) is [_, ..] beside ? beside : candidates.FindAll(path => path.StartsWith(own, AnyCase));
        for (var folder = own; found.Count == 0 && folder.Length > 0;)
            found = In(folder = FolderOf(folder[..^1]));
        return found;
    }

    public List<string> Shared(string name, Func<string, bool> fits) => [.. Named(name).Where(IsShared).Where(fits)];

    /// <summary>The library's pictures of that bare name, which only their whole paths reach.</summary>
    internal IEnumerable<string> InLibrary(string name) => byName[name].Where(IsInLibrary);

    /// <summary>The paths that a file reaches by their bare names.</summary>
    internal IEnumerable<string> VisibleFrom(string from)
    {
        var own = FolderOf(from);
        return Paths.Where(path =>
            IsShared(path) || own.StartsWith(FolderOf(path), AnyCase) || from.Length > 0 && path.StartsWith(own, AnyCase));
    }

    /// <summary>The folder with its closing slash; empty at the top.</summary>
    public static string FolderOf(string path) => path[..(path.LastIndexOf('/') + 1)];

    internal static string? Only(IEnumerable<string> paths, string name) => paths.ToList() switch
    {
        [] => null,
        [var path] => path,
        var several => throw new InvalidDataException($"'{name}' may be {string.Join(" or ", several)}: name its folder too."),
    };

    static string WithoutExtension(string path) => Path.ChangeExtension(path, null);

    static bool EndsIn(string path, string name) =>
        path.EndsWith(name, AnyCase) && (path.Length == name.Length || path[^(name.Length + 1)] == '/');
}
