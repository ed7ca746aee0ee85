using System.Runtime.InteropServices;

namespace Pivran.Narrator;

/// <summary>Speaks the lines that are new or have changed.</summary>
/// <param name="repository">Its scripts/narrator.txt names the voice, whose files lie in its artifacts/voice.</param>
sealed class Studio(string repository)
{
    /// <param name="again">Also those that have not changed.</param>
    /// <returns>What could not be spoken and why, each with its place.</returns>
    public async Task<IReadOnlyList<string>> Speak(string[] paths, bool again)
    {
        var narrator = File.ReadAllText(InRepository("scripts/narrator.txt")).Trim();
        if (!VoiceFiles.Voices.ContainsKey(narrator))
            throw new Mistake($"scripts/narrator.txt names \"{narrator}\". {VoiceFiles.Known}");

        var reader = new LineReader(narrator);
        var lines = reader.Read(paths);
        List<Line> changed = [.. lines.Where(line => IsToSpeak(line, again))];
        List<string> unspoken = changed.Count == 0 ? [] : [.. SpeakAll(changed, await Prepare(changed))];
        RemoveUnused(lines, narrator);

        Console.WriteLine($"{changed.Count - unspoken.Count} spoken, {lines.Count - changed.Count} unchanged");
        return [.. reader.Mistakes.Concat(unspoken).Distinct()];
    }

    /// <summary>What somebody has recorded is never replaced.</summary>
    static bool IsToSpeak(Line line, bool again) => ClipFile.SourceOf(line.File) switch
    {
        null => true,
        "" => false,
        var source => again || source != line.Source,
    };

    static IEnumerable<string> SpeakAll(List<Line> lines, Speaker speaker)
    {
        var mistakes = new string?[lines.Count];
        var done = 0;
        Parallel.For(0, lines.Count, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, at =>
        {
            try
            {
                ClipFile.Write(lines[at], speaker.Speak(lines[at]));
            }
            catch (Exception error) when (error is Mistake or IOException or UnauthorizedAccessException)
            {
                mistakes[at] = $"{lines[at].Place}: {error.Message}";
            }
            Progress.Show("Speaking", Interlocked.Increment(ref done), lines.Count);
        });
        return mistakes.OfType<string>();
    }

    /// <summary>
    /// A story's voice folder holds nothing but the present lines of all lists of that story, and what somebody has recorded.
    /// </summary>
    static void RemoveUnused(IEnumerable<Line> lines, string narrator)
    {
        var folders = lines.Select(line => Path.GetDirectoryName(line.File)!).Distinct()
            .Where(folder => File.Exists(Path.Combine(folder, "../story.txt")));
        foreach (var folder in folders)
        {
            var used = new LineReader(narrator).Read([Path.GetDirectoryName(folder)!]).Select(line => line.File).ToHashSet();
            foreach (var file in Directory.GetFiles(folder, "*.ogg"))
            {
                if (!used.Contains(file) && ClipFile.SourceOf(file) != "")
                    File.Delete(file);
            }
        }
    }

    async Task<Speaker> Prepare(List<Line> lines)
    {
        if (Ffmpeg.Location is null)
            throw new Mistake("ffmpeg is missing. Install it: apt install ffmpeg, brew install ffmpeg or winget install ffmpeg.");

        var files = new VoiceFiles(InRepository("artifacts/voice"));
        Dictionary<string, float[]> styles = [];
        foreach (var voice in lines.Select(line => line.Delivery.Voice).Distinct())
            styles[voice] = [.. MemoryMarshal.Cast<byte, float>(await files.Read(VoiceFiles.Voices[voice]))];
        var words = new WordLists(
            File.ReadLines(InRepository(Pronunciation.NamesFile)),
            await files.Read(VoiceFiles.CheckedWords), await files.Read(VoiceFiles.MoreWords));
        return new(new VoiceModel(await files.Read(VoiceFiles.Model)), new Pronunciation(words), styles);
    }

    string InRepository(string path) => Path.Combine(repository, path);
}
