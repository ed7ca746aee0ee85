using System.Collections.Concurrent;
using System.Text;

namespace Pivran.Server;

/// <summary>
/// Finds the recordings of a source's texts. One of scripts/voice tells the times of its words in a comment. In one that an
/// author has made, the speech scorer finds them, and the served copy gets that comment: by it the program knows speech.
/// </summary>
sealed class VoiceLibrary(ContentStore store)
{
    readonly ConcurrentDictionary<(string Path, string Text), Voice> voices = [];

    public Unspoken Unspoken { get; } = new();

    /// <summary>The recording of a text, named as scripts/voice names it. If it cannot be used, the source is left out.</summary>
    public Voice Of(string text, Outline line)
    {
        var path = Path.Combine(line.Folder, "voice", $"{Files.Slug(text)}.ogg");
        return voices.GetOrAdd((path, text), _ => line.Try(_ => Find(path, text, line)) ?? Voice.Missing(path));
    }

    Voice Find(string path, string text, Outline line)
    {
        if (File.Exists(path) && Voice.Read(path) is var voice)
        {
            if (voice.Words is [])
                return WithTimes(voice, path, text, line);
            if (voice.HasAsManyWordsAs(text))
            {
                // The narrator knows words that the scorer does not.
                if (line.Key is "say" or "read" && Scorer.Shared.Result.ProblemWith(Recording.WordsIn(text)) is { } problem)
                    Unspoken.Doubt(line, $"{problem} A child who reads this gets no score. {WordFinder.Advice}", NameOf(path));
                return voice;
            }
        }
        var ofAnyKind = Sources.Find(Path.GetDirectoryName(path)!, $"{Path.GetFileNameWithoutExtension(path)}.*");
        return ofAnyKind is [var other] && other != path
            ? Without(other, line, "A recording must be an Ogg Vorbis file.")
            : Without(path, line, "Not spoken yet. Run scripts/voice library, or record them yourself.");
    }

    Voice WithTimes(Voice voice, string path, string text, Outline line)
    {
        try
        {
            // With the story's name, or two that are read at once might want the same copy while one of them still makes it.
            var identity = Encoding.UTF8.GetBytes($"{Path.GetFileName(line.Folder)}: {text}");
            var copy = store.Put(MediaLayout.Audio, new(voice.FileName, [CodeVersion.Scoring, identity, voice.Bytes],
                () => WithComments(voice.Bytes, text)));
            var timed = Voice.Read(store.PathOf(MediaLayout.Audio + copy)) with { FileName = voice.FileName };
            if (timed.Doubt != "")
                Unspoken.Doubt(line, timed.Doubt, NameOf(path));
            return timed;
        }
        catch (InvalidDataException problem)
        {
            return Without(path, line, problem.Message);
        }
    }

    Voice Without(string path, Outline line, string problem)
    {
        if (line.IsRight)
            Unspoken.Add(line, problem, NameOf(path));
        return Voice.Missing(path);
    }

    static byte[] WithComments(byte[] ogg, string text)
    {
        var (words, doubt) = WordFinder.Find(ogg, text);
        return OggComments.Replace(ogg, $"WORDS={Json.Text(words)}", $"DOUBT={doubt}");
    }

    static string NameOf(string path) => $"voice/{Path.GetFileName(path)}";
}
