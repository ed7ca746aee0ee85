using System.Collections.Concurrent;
using System.Text;

namespace Pivran.Server;

/// <summary>Finds pictures by their bare name: beside or below the source, among the shared ones, among the words.</summary>
/// <param name="assets">The assets of the program, among which its characters lie.</param>
sealed class PictureLibrary(string library, SourceFolder assets)
{
    readonly string[] skeletons = [.. assets.Index.Paths.Where(path => path.EndsWith(".skeleton"))];
    readonly string[] backdrops = SvgFiles(library, "backdrops");
    readonly string[] shared = [.. SvgFiles(library, "pictures"), .. SvgFiles(library, "words").OrderBy(IsOfOneGame)];
    readonly ConcurrentDictionary<string, string[]> besideSources = [];
    readonly ConcurrentDictionary<string, Artwork> drawings = [];
    readonly ConcurrentDictionary<string, Lazy<Character>> characters = [];

    public string Find(string name, Outline line) => Find(name, line, [.. shared, .. backdrops]);

    /// <summary>Some words have the name of a backdrop: "sea", "snow".</summary>
    public Artwork OpenBackdrop(string name, Outline line) =>
        drawings.GetOrAdd(Find(name, line, [.. backdrops, .. shared]), Artwork.OfSvg);

    /// <summary>A picture, or for a name such as "zur/wave" a character at a moment (0 to 100) of that movement.</summary>
    public Artwork Open(string name, Outline line, float moment = 0)
    {
        if (name.Split('/') is not [var who, var movement])
            return drawings.GetOrAdd(Find(name, line), Artwork.OfSvg);

        var ownFolder = Path.GetRelativePath(assets.Root, line.Folder).Replace('\\', '/') + "/";
        var file = skeletons.Where(path => Path.GetFileNameWithoutExtension(path) == who)
            .OrderByDescending(path => path.StartsWith(ownFolder)).ThenByDescending(AssetIndex.IsShared).FirstOrDefault()
            ?? throw line.Unknown("character", who, skeletons.Select(path => Path.GetFileNameWithoutExtension(path)));
        var character = characters.GetOrAdd(file, _ => new(() => ReadCharacter(file))).Value;
        return new([Encoding.UTF8.GetBytes($"{name} {moment}"), character.Hash], new(() =>
        {
            var data = character.Data.Value ?? throw line.Mistake($"The skeleton of \"{who}\" cannot be read.");
            var animation = data.FindAnimation(movement)
                ?? throw line.Unknown("movement", movement, data.Animations.Select(each => each.Name));
            return Portrait.Of(data, animation, Math.Clamp(moment / 100, 0, 1));
        }));
    }

    /// <summary>An actor: one of the shared characters, or else a picture that moves as a whole.</summary>
    public Figure OpenFigure(string name, Outline line)
    {
        if (Array.Find(skeletons, path => AssetIndex.IsShared(path) && AssetIndex.ShortName(path) == name) is { } file)
        {
            var character = characters.GetOrAdd(file, _ => new(() => ReadCharacter(file))).Value;
            return new(name, IsCharacter: true, character.Hash,
                new(() => character.Data.Value ?? throw line.Mistake($"The skeleton of \"{name}\" cannot be read.")));
        }

        var picture = Artwork.Unpainted(Find(name, line));
        return new(name, IsCharacter: false, picture.Inputs[0],
            new(() => Puppet.SkeletonOf(Sprite.Decode(picture.Make(), name))));
    }

    /// <summary>The skeleton file of a shared character, and after it the pictures that it is cut from.</summary>
    public IEnumerable<OutputFile> FilesOfCharacter(string name)
    {
        var skeleton = assets.OpenFile(skeletons.First(path => AssetIndex.IsShared(path) && AssetIndex.ShortName(path) == name));
        return skeleton.Needs().Where(need => need.Path.EndsWith(".svg") && AssetIndex.ShortName(need.Path).StartsWith(name))
            .Select(need => need.Store.OpenFile(need.Path)).OrderBy(file => file.Path, StringComparer.Ordinal).Prepend(skeleton)
            .Select(file => OutputFile.Of(Path.GetFileName(file.Path), file.Bytes));
    }

    /// <summary>The Ogg file that a line names: beside the source, else one of the program's, a shared one first.</summary>
    public OutputFile OpenSound(Outline line)
    {
        var name = $"{Files.Slug(line.Value)}.ogg";
        var beside = Path.Combine(line.Folder, name);
        return OutputFile.Of($"sound.{name}", File.Exists(beside) ? Voice.Read(beside).Bytes
            : assets.Index.Named(name).OrderByDescending(AssetIndex.IsShared).FirstOrDefault() is { } path
                ? assets.OpenFile(path).Bytes
                : throw line.Mistake($"There is no sound \"{line.Value}\"."));
    }

    static string[] SvgFiles(string library, string folder) => Sources.Find(Path.Combine(library, folder), "*.svg");

    static bool IsOfOneGame(string path) => path.Replace('\\', '/').Contains("/words/games/");

    string Find(string name, Outline line, string[] elsewhere)
    {
        // The course's own file lies above all others, so nothing is beside it.
        var beside = line.FileName == LibraryPacker.CourseFile
            ? []
            : besideSources.GetOrAdd(line.Folder, folder => Sources.Find(folder, "*.svg"));
        string[] paths = [.. beside, .. elsewhere];
        return Array.Find(paths, path => Path.GetFileNameWithoutExtension(path.AsSpan()).SequenceEqual(name))
            ?? throw (Array.Exists(skeletons, path => AssetIndex.ShortName(path) == name)
                ? line.Mistake($"\"{name}\" is a character, who needs a movement: \"{name}/idle\".")
                : line.Unknown("picture", name, paths.Select(path => Path.GetFileNameWithoutExtension(path))));
    }

    Character ReadCharacter(string path)
    {
        var file = assets.OpenFile(path);
        return new(Fingerprint.Of([file.Bytes, .. file.Needs().Select(need => need.Store.OpenFile(need.Path).Bytes)]).Bytes,
            new(() => assets.Load<SkeletonData>(path)));
    }

    sealed record Character(byte[] Hash, Lazy<SkeletonData?> Data);
}
