using System.Text.RegularExpressions;
using NVorbis;

namespace Pivran.Server.Tests;

/// <summary>scripts/narrator can speak a file again only if its text lies beside it.</summary>
public sealed partial class SpokenFileTests
{
    static readonly string Library = Path.Combine(TestServer.Repository, "library");

    [Fact]
    public void Every_sound_and_film_is_made_from_a_source_beside_it()
    {
        var files = FilesOf("*.*").Where(file => Path.GetExtension(file) is ".ogg" or ".mp3" or ".wav" or ".mp4" or ".webm");

        var orphans = files.Where(file => !HasSource(file)).Select(file => Path.GetRelativePath(TestServer.Repository, file));

        Assert.True(!orphans.Any(), $"No source says what these say:\n{string.Join('\n', orphans)}");
    }

    [Fact]
    public void Every_listed_line_has_been_spoken_as_it_stands()
    {
        var stale = FilesOf("voices.txt").SelectMany(LinesOf).Where(line => SpokenText(line.File) != line.Text);

        Assert.True(!stale.Any(), $"Run scripts/voice for:\n{string.Join('\n', stale.Select(line => line.File))}");
    }

    [Fact]
    public void No_story_or_lesson_waits_for_its_voices() => Assert.Empty(TestServer.Library.Warnings);

    [Fact]
    public void Every_word_can_be_read_even_if_no_activity_names_it_yet()
    {
        var library = new WordLibrary(Library, new SourceFolder(SourceFolder.OfRepository()!));

        var words = library.Resolve(string.Join(',', library.Names.Select(name => $"\"@{name}\"")), "every word").Words;

        Assert.NotEmpty(words);
        Assert.All(words, word => Assert.True(word.Readings.All(each => each.Voice.HasAsManyWordsAs(word.Text)), word.Name));
    }

    [Fact]
    public void The_voiced_phonics_are_equally_loud_on_a_small_loudspeaker()
    {
        var voiced = "a e i o u ee oo ai oa a_e i_e o_e u_e b d g j l m n ng q r v w y z".Split(' ');

        var levels = voiced.Select(name => DecibelsAbove300Hertz(Path.Combine(Library, "words/phonics", $"{name}.ogg"))).ToList();

        Assert.InRange(levels.Max() - levels.Min(), 0, 6);
    }

    /// <summary>The mean power of the frames that sound, from a plain Fourier transform of each.</summary>
    static double DecibelsAbove300Hertz(string file)
    {
        using var sound = new VorbisReader(file);
        var samples = new float[sound.TotalSamples];
        sound.ReadSamples(samples, 0, samples.Length);

        // Frames of 40 ms have a line every 25 Hz, so the first twelve lines are the bass.
        var size = sound.SampleRate / 25;
        var powers = samples.Chunk(size).Where(frame => frame.Length == size).Select(frame =>
        {
            var windowed = frame.Select((sample, at) => sample * Math.Sin(Math.PI * at / size)).ToArray();
            double Power(int line) => Math.Pow(windowed.Index().Aggregate(Complex.Zero, (sum, each) =>
                sum + Complex.FromPolarCoordinates(each.Item, Math.Tau * line * each.Index / size)).Magnitude, 2) / size;
            return windowed.Sum(sample => sample * sample) - Enumerable.Range(-11, 23).Sum(Power);
        }).ToList();
        return 10 * Math.Log10(powers.Where(power => power > powers.Max() / 100).Average());
    }

    sealed record Line(string File, string Text);

    static IEnumerable<string> FilesOf(string pattern) => ((string[])[Library, SourceFolder.OfRepository()!])
        .SelectMany(folder => Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories));

    static bool HasSource(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        string Beside(string name) => File.Exists(Path.Combine(folder, name)) ? File.ReadAllText(Path.Combine(folder, name)) : "";

        // Films and sounds of the library may be an author's own.
        if (Path.GetExtension(file) == ".mp4" && Beside("screenplay.txt") == "")
            return true;
        if (Path.GetExtension(file) != ".ogg")
            return Beside("screenplay.txt").Contains($"clip {Path.GetFileNameWithoutExtension(file)}")
                || Beside("screenplay.txt") != "" && Beside("en.srt") + Beside("story.txt") != "";
        if (SpokenText(file) is not { } text)
            return Beside(Path.ChangeExtension(file, ".score")) != "" || file.StartsWith(Library);
        return Path.GetFileName(folder) == "voice"
            ? Icon().Replace(Beside("../story.txt"), "$1").Replace("“", "").Replace("”", "").Contains(text)
                || Beside("../quiz.txt").Contains(text)
            : LinesOf(Path.Combine(folder, "voices.txt")).Any(line => line.File == file);
    }

    static IEnumerable<Line> LinesOf(string list) =>
        from Match line in ListLine().Matches(File.Exists(list) ? File.ReadAllText(list) : "")
        from ending in line.Groups["options"].Value.Split(' ').Contains("slow") ? [".ogg", ".slow.ogg"] : new[] { ".ogg" }
        let file = Path.Combine(Path.GetDirectoryName(list)!, line.Groups["name"].Value + ending)
        select new Line(file, line.Groups["text"].Value);

    /// <summary>What scripts/voice noted in the file; null for any other sound.</summary>
    static string? SpokenText(string file)
    {
        if (!File.Exists(file))
            return null;

        using var sound = new VorbisReader(file);
        return sound.Tags.GetTagSingle("SOURCE").Split(" |") is [var text, _] ? text : null;
    }

    [GeneratedRegex(@"^ *(?<name>[^\s:#]+)(?<options>[^:\n]*): *(?<text>.*\S)", RegexOptions.Multiline)]
    private static partial Regex ListLine();

    [GeneratedRegex(@"\{([^}|]*)[^}]*\}")]
    private static partial Regex Icon();
}
