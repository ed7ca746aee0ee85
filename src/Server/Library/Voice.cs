using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using NVorbis;

namespace Pivran.Server;

/// <summary>When a word is spoken (S to E, in milliseconds) and where it stands in its text (Ts to Te, both included).</summary>
sealed record WordTime(string W, int S, int E, int Ts, int Te);

/// <summary>A recording of scripts/voice, which carries its words and their times in its comments.</summary>
sealed partial record Voice(string FileName, byte[] Bytes, int Milliseconds, (string Word, int Start, int End)[] Words)
{
    public string Text => string.Join(' ', Words.Select(word => word.Word));

    public Piece Piece => Piece.Of(FileName, Bytes);

    public static Voice Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        try
        {
            using var reader = new VorbisReader(new MemoryStream(bytes));
            var words = reader.Tags.GetTagSingle("WORDS") is { Length: > 0 } tag ? JsonNode.Parse(tag)!.AsArray() : [];
            return new(Path.GetFileName(path), bytes, (int)reader.TotalTime.TotalMilliseconds,
                [.. words.Select(word => ((string)word![0]!, (int)word[1]!, (int)word[2]!))]);
        }
        catch (Exception error) when (error is ArgumentException or InvalidDataException)
        {
            throw new SourceException(path, "This is no Ogg Vorbis sound.");
        }
    }

    /// <summary>The recording of a text of a story, named as scripts/voice names it.</summary>
    public static Voice Of(string text, Outline line)
    {
        var path = Path.Combine(line.Folder, "voice", $"{NoLetters().Replace(text.ToLowerInvariant(), "-").Trim('-')}.ogg");
        return File.Exists(path) && Read(path) is var voice && voice.Words.Length == Spoken().Count(text)
            ? voice
            : throw line.Mistake($"\"{text}\" has not been spoken yet: run scripts/voice library.");
    }

    public WordTime[] TimesIn(string text) =>
    [
        .. Spoken().Matches(text).Zip(Words, (word, time) =>
            new WordTime(word.Value, time.Start, time.End, word.Index, word.Index + word.Length - 1)),
    ];

    /// <summary>A dash between blanks is written, but not spoken.</summary>
    [GeneratedRegex(@"\S*\w\S*")]
    private static partial Regex Spoken();

    [GeneratedRegex("[^a-z0-9]+")]
    private static partial Regex NoLetters();
}
