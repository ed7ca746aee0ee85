using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Pivran.Narrator;

/// <summary>Speaks the lines that are new or have changed.</summary>
sealed class Studio
{
    static readonly string Repository = Path.GetDirectoryName(SourceFolder.OfRepository())!;

    readonly string narrator = File.ReadAllText(Path.Combine(Repository, "scripts/narrator.txt")).Trim();
    readonly VoiceFiles files = new(Path.Combine(Repository, "artifacts/voice"));

    /// <returns>Whether every line is spoken now.</returns>
    public bool Speak(string[] paths, bool again)
    {
        var reader = new LineReader(narrator);
        var lines = reader.Read(paths);
        var changed = lines.Where(line => ClipFile.SourceOf(line.File) is var source && source != "" && (again || source != line.Source)).ToList();

        var mistakes = new ConcurrentQueue<string>(reader.Mistakes);
        if (changed.Count > 0)
            SpeakAll(changed, mistakes);
        RemoveUnused(lines);

        foreach (var mistake in mistakes.Order(StringComparer.Ordinal))
            Console.Error.WriteLine(mistake);
        Console.WriteLine($"{changed.Count} spoken, {lines.Count - changed.Count} unchanged");
        return mistakes.IsEmpty;
    }

    void SpeakAll(List<Line> lines, ConcurrentQueue<string> mistakes)
    {
        using var model = new VoiceModel(files.Read(VoiceFiles.Model));
        var pronunciation = new Pronunciation(new WordLists([.. VoiceFiles.WordLists.Select(files.Read)]));
        var styles = lines.Select(line => line.Delivery.Voice).Distinct()
            .ToDictionary(voice => voice, voice => MemoryMarshal.Cast<byte, float>(files.Read(VoiceFiles.Voices[voice])).ToArray());
        var speaker = new Speaker(model, pronunciation, styles);

        Parallel.ForEach(lines, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, line =>
        {
            try
            {
                ClipFile.Write(line, speaker.Speak(line));
            }
            catch (Mistake mistake)
            {
                mistakes.Enqueue($"{line.Place}: {mistake.Message}");
            }
        });
    }

    /// <summary>A story's voice folder holds nothing but its present lines, and what an author has recorded.</summary>
    static void RemoveUnused(IReadOnlyCollection<Line> lines)
    {
        var used = lines.Select(line => line.File).ToHashSet();
        foreach (var folder in used.Select(file => Path.GetDirectoryName(file)!).Distinct())
        {
            if (!File.Exists(Path.Combine(folder, "../story.txt")))
                continue;
            foreach (var file in Directory.GetFiles(folder, "*.ogg").Where(file => !used.Contains(file) && ClipFile.SourceOf(file) != ""))
                File.Delete(file);
        }
    }
}
