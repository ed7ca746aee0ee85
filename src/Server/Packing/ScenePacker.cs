using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>
/// Packs the assets that lie beside the code: an archive for each game and each asset group, and all else beside the program.
/// Each holds whatever its scenes name, apart from the shared files.
/// </summary>
sealed partial class ScenePacker(SourceFolder sources, ContentStore store)
{
    const string GameEntryFile = "game.json", ManifestFile = "ab_info.json", StartContainer = "start";

    /// <summary>Its scenes lie beside the program as well: they show while the groups are on their way.</summary>
    const string LoadingGroup = "loadingscreen";

    static readonly string[] GroupNames = ["story", "lesson", "audiobook", "popup", "video", LoadingGroup];
    static readonly string[] ForAuthorsOnly = ["sample.json", "voices.txt", LibraryPacker.ThumbnailFile];

    /// <summary>Part of every version, so that code and downloaded scenes never drift apart.</summary>
    readonly byte[] knownFields = Encoding.UTF8.GetBytes(SceneTypes.Fingerprint());

    readonly Mistakes mistakes = new();

    readonly string[] paths = [.. sources.Index.Paths.Where(path => !ForAuthorsOnly.Contains(Path.GetFileName(path)))];

    sealed record GameManifest(int Id, string? Name, string? Code, string? Address);

    /// <param name="Own">What is found here by address; the other files are copies that its scenes need.</param>
    sealed record FileSet(string[] Own, string[] All);

    /// <summary>The games as their entries describe them, whatever is wrong with their scenes.</summary>
    public PackedGame[] ReadGames()
    {
        var games = Mistakes.InAll(paths.Where(IsGameEntry), entry => ReadGame(AssetIndex.FolderOf(entry)));
        return games.GroupBy(game => game.Id).FirstOrDefault(same => same.Count() > 1) is { } clash
            ? throw Mistake("Games", $"{string.Join(" and ", clash.Select(game => game.Name))} share the id {clash.Key}.")
            : [.. games.OrderBy(game => game.Id)];
    }

    public PackedGame[] Pack(string packaged)
    {
        try
        {
            EnsureSharedNamesAreUnique();
            EnsureTextKeysAreUnique();
            mistakes.Throw();

            // The library's pictures are packed only with the scenes that name them.
            var own = Array.FindAll(paths, path => !AssetIndex.IsInLibrary(path));
            var gameFolders = own.Where(IsGameEntry).Select(AssetIndex.FolderOf).ToArray();
            var downloadable = own.Where(path => !AssetIndex.IsShared(path) && !IsGameEntry(path) && !IsStringTable(path));
            var byGame = downloadable.ToLookup(path => gameFolders.FirstOrDefault(path.StartsWith) ?? "");
            var byGroup = byGame[""].ToLookup(path => mistakes.Try(() => GroupOf(path)));
            var games = Sets(gameFolders, folder => byGame[folder]);
            var groups = Sets(GroupNames, name => byGroup[name]);

            var rest = own.Except(games.Values.Concat(groups.Values).SelectMany(set => set.All));
            var packedGames = mistakes.Try(() => Mistakes.InAll(games, game => PackGame(game.Key, game.Value)))!;
            PackMain(packaged, WithNeeds(rest.Union(byGroup[LoadingGroup])), groups);
            return [.. packedGames.OrderBy(game => game.Id)];
        }
        catch (AssetException error)
        {
            throw Mistake(error);
        }
    }

    /// <summary>Every scene reaches a shared file by its bare name. String tables are never named.</summary>
    void EnsureSharedNamesAreUnique()
    {
        var shared = paths.Where(path => AssetIndex.IsShared(path) && !IsStringTable(path));
        foreach (var duplicates in shared.GroupBy(Path.GetFileName, StringComparer.OrdinalIgnoreCase))
        {
            foreach (var path in duplicates.Skip(1))
                mistakes.Add(Mistake(path, $"A shared file needs a name of its own, but there is {duplicates.First()} too."));
        }
    }

    void EnsureTextKeysAreUnique()
    {
        var tables = new Dictionary<string, string>();
        foreach (var path in paths.Where(IsStringTable))
        {
            foreach (var key in mistakes.Try(() => Checked(() => StringTable.Read(sources.OpenFile(path))))?.Entries.Keys ?? [])
            {
                if (!tables.TryAdd(key, path))
                    mistakes.Add(Mistake(path, $"The key '{key}' stands in {tables[key]} too."));
            }
        }
    }

    [GeneratedRegex(":([0-9]+)$")]
    private static partial Regex LineAtEnd();

    static bool IsWritten(string path) => Path.GetExtension(path) is SceneFile.Extension or SceneFile.ConfigExtension;

    static bool IsStringTable(string path) => path.EndsWith(".strings");

    static bool IsGameEntry(string path) => Path.GetFileName(path) == GameEntryFile;

    string? GroupOf(string path)
    {
        var group = IsWritten(path) ? Checked(() => SceneFile.Parse(sources.OpenFile(path)).Group) : null;
        return group == null || GroupNames.Contains(group)
            ? group
            : throw Mistake(path, $"There is no asset group '{group}'.{Spelling.Suggest(group, GroupNames)}");
    }

    Dictionary<string, FileSet> Sets(string[] names, Func<string, IEnumerable<string>> own) =>
        names.InParallel(name => KeyValuePair.Create(name, WithNeeds(own(name)))).ToDictionary();

    /// <summary>A game's entry stays beside the program, also when a file seems to name it by the word "game".</summary>
    FileSet WithNeeds(IEnumerable<string> own)
    {
        var needs = own.SelectMany(path => sources.OpenFile(path).Needs())
            .Where(need => need.Store == sources && !AssetIndex.IsShared(need.Path) && !IsGameEntry(need.Path))
            .Select(need => need.Path);
        return new([.. own], [.. own.Union(needs.Intersect(paths)).Order(StringComparer.Ordinal)]);
    }

    PackedGame ReadGame(string folder)
    {
        var entry = folder + GameEntryFile;
        if (ReadManifest(entry) is not { Id: > 0, Name: [_, ..], Code: [_, ..], Address: [_, ..] } game)
            throw Mistake(entry, "A game needs an id above 0, a name, a code and an address.");

        var group = Path.GetFileName(Path.GetDirectoryName(folder.TrimEnd('/'))) ?? "";
        return new(game.Id, game.Name, group, Version: "", File: "") { Folder = folder, Address = game.Address };
    }

    PackedGame PackGame(string folder, FileSet set)
    {
        var game = ReadGame(folder);
        if (new AssetIndex(set.All).Named(game.Address + SceneFile.Extension).Count() != 1)
            throw Mistake(folder + GameEntryFile, $"The address '{game.Address}' must name one scene file of this game.");

        var (file, version) = PutArchive(MediaLayout.Games, $"{game.Id}", set, (container, version) =>
            ($"catalog_{game.Id}_{version}.json", new CatalogueFile([new(container, IsGroup: false, set.All)]).ToJson()));
        return game with { Version = version, File = file };
    }

    GameManifest? ReadManifest(string path)
    {
        try
        {
            return Json.ReadFile<GameManifest>(Path.Combine(sources.Root, path));
        }
        catch (JsonException error)
        {
            throw Mistake(path, error.Message);
        }
    }

    void PackMain(string packaged, FileSet start, Dictionary<string, FileSet> groups)
    {
        var startFiles = OutputFiles(start);
        var startBundle = new OutputFile($"{StartContainer}.bundle", InputsOf(startFiles), () =>
        {
            BuildScenes(start);
            return AssetContainer.Pack(StartContainer, startFiles.Select(file => (file.Name, file.Make())));
        });
        var startFile = mistakes.Try(() => new ContentStore(packaged).Put("", startBundle))!;
        var archives = mistakes.Try(() => Mistakes.InAll(
            groups, group => (Name: group.Key, Archive: PutArchive(MediaLayout.Groups, group.Key, group.Value))))!;
        mistakes.Throw();

        // A scene is found in the group that it names, whoever else carries a copy.
        var placed = groups.Values.SelectMany(set => set.Own).ToArray();
        string[] Listed(FileSet set) => [.. set.Own.Union(set.All.Except(placed))];
        var catalogue = new CatalogueFile(
        [
            new(startFile, IsGroup: false, Listed(start)),
            .. archives.Select(group =>
                new CatalogueEntry(ContainerName(group.Name, group.Archive.Version), IsGroup: true, Listed(groups[group.Name]))),
        ]).ToJson();

        var cataloguePath = Path.Combine(packaged, Catalogue.MainFile);
        var manifestPath = Path.Combine(packaged, ManifestFile);
        var version = Fingerprint.Of(archives.Select(group => Encoding.UTF8.GetBytes(group.Archive.Version))).Text;
        var manifest = JsonSerializer.Serialize(new
        {
            groups = archives.Select(group => new
            {
                groupName = group.Name,
                downloadUrl = MediaLayout.Groups + group.Archive.File,
                fileName = group.Archive.File,
                fileSize = store.SizeOf(MediaLayout.Groups + group.Archive.File),
                version = group.Archive.Version,
            }),
            platform = "Desktop",
            buildTime = DateTime.UtcNow,
            version,
        });

        // Each is looked at by itself: a packer may have been killed between the two.
        if (!Holds(manifestPath, version))
            Files.Write(manifestPath, manifest);
        if (!Holds(cataloguePath, catalogue))
            Files.Write(cataloguePath, catalogue);
        ContentStore.DeleteAll(packaged, $"{StartContainer}-*.bundle", but: startFile);
    }

    static bool Holds(string path, string text) => File.Exists(path) && File.ReadAllText(path).Contains(text);

    /// <summary>A zip with the set's container at its top, and beside it a game's catalogue.</summary>
    (string File, string Version) PutArchive(
        string folder, string name, FileSet set, Func<string, string, (string Name, string Json)>? catalogue = null)
    {
        var files = OutputFiles(set);
        var inputs = InputsOf(files);
        var version = Fingerprint.Of(inputs).Text;
        var container = ContainerName(name, version);

        byte[] Make()
        {
            BuildScenes(set);
            using var memory = new MemoryStream();
            using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            {
                Add(zip, container, AssetContainer.Pack(name, files.Select(file => (file.Name, file.Make()))));
                if (catalogue?.Invoke(container, version) is var (file, json))
                    Add(zip, file, Encoding.UTF8.GetBytes(json));
            }
            return memory.ToArray();
        }

        return (store.Put(folder, new($"{name}.zip", inputs, Make)), version);
    }

    static void Add(ZipArchive zip, string name, byte[] bytes)
    {
        using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
        entry.Write(bytes);
    }

    /// <summary>A device knows an unpacked group by a file that begins with its name and an underscore.</summary>
    static string ContainerName(string name, string version) => $"{name}_{version}.bundle";

    byte[][] InputsOf(OutputFile[] files) => [CodeVersion.Packing, knownFields, .. OutputFile.InputsOf(files)];

    /// <summary>So that a missing picture or an unknown component stops the build, and not the child.</summary>
    void BuildScenes(FileSet set)
    {
        if (!SceneTypes.AreComplete)
            return;

        // Templates share the engine's state.
        var found = new Mistakes();
        lock (sources)
        {
            foreach (var path in set.Own.Where(IsWritten))
            {
                found.Try(() => Checked(() =>
                {
                    sources.Check(path);
                    return true;
                }));
            }
        }
        found.Throw();
    }

    /// <summary>What the engine finds wrong with a file is a mistake in a source.</summary>
    T Checked<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (AssetException error)
        {
            throw Mistake(error);
        }
    }

    OutputFile[] OutputFiles(FileSet set) => [.. set.All.Select(path => OutputFile.Of(path, sources.OpenFile(path).Bytes))];

    /// <summary>"file:line" becomes "file(line)", which builds and editors link to.</summary>
    SourceException Mistake(AssetException error) =>
        Mistake(LineAtEnd().Replace(error.Place, "($1)"), error.Problem, error.Others.Select(Mistake));

    SourceException Mistake(string path, string problem, params IEnumerable<SourceException> others) =>
        new(Path.Combine(sources.Root, path), problem) { Others = [.. others] };
}
