namespace Pivran.Narrator.Tests;

/// <summary>scripts/narrator can speak a file again only if its text lies beside it.</summary>
public sealed class LibraryTests
{
    static readonly string[] Folders = [Path.Combine(TestServer.Repository, "library"), Path.Combine(TestServer.Repository, "src")];

    readonly LineReader reader = new(File.ReadAllText(Path.Combine(TestServer.Repository, "scripts/narrator.txt")).Trim());
    readonly Dictionary<string, Line> lines;

    public LibraryTests() => lines = reader.Read(Folders).ToDictionary(line => line.File);

    [Fact]
    public void Every_line_has_been_spoken_as_it_stands()
    {
        var stale = lines.Values.Where(line => ClipFile.SourceOf(line.File) is var source && source != "" && source != line.Source);

        Assert.Empty(reader.Mistakes);
        Assert.True(!stale.Any(), $"Run scripts/voice for:\n{string.Join('\n', stale.Select(line => line.Place))}");
    }

    [Fact]
    public void Every_sound_and_film_is_made_from_a_source_beside_it()
    {
        var files = Folders.SelectMany(folder => Directory.EnumerateFiles(folder, "*.*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file) is ".ogg" or ".mp3" or ".wav" or ".mp4" or ".webm");

        var orphans = files.Where(file => !HasSource(file)).Select(file => Path.GetRelativePath(TestServer.Repository, file));

        Assert.True(!orphans.Any(), $"No source says what these say:\n{string.Join('\n', orphans)}");
    }

    bool HasSource(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        string Beside(string name) => File.Exists(Path.Combine(folder, name)) ? File.ReadAllText(Path.Combine(folder, name)) : "";

        // Films and sounds of the library may be an author's own.
        if (Path.GetExtension(file) == ".mp4" && Beside("screenplay.txt") == "")
            return true;
        if (Path.GetExtension(file) != ".ogg")
            return Beside("screenplay.txt").Contains($"clip {Path.GetFileNameWithoutExtension(file)}")
                || Beside("screenplay.txt") != "" && Beside("en.srt") + Beside("story.txt") != "";
        return lines.ContainsKey(file)
            || ClipFile.SourceOf(file) == "" && (Beside(Path.ChangeExtension(file, ".score")) != "" || file.StartsWith(Folders[0]));
    }
}
