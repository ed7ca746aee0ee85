using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using NVorbis;

namespace Pivran.Engine;

/// <summary>When a word is spoken (S to E, in milliseconds) and where it stands in its text (Ts to Te, both included).</summary>
public sealed record WordTime(string W, int S, int E, int Ts, int Te);

/// <summary>What a recording of scripts/voice says and when: the Ogg file carries that in its comments.</summary>
public partial record Recording(int Milliseconds, (string Word, int Start, int End)[] Words)
{
    /// <summary>What may be wrong with a recording that an author has made.</summary>
    public string Doubt { get; init; } = "";

    public string Text => string.Join(' ', Words.Select(word => word.Word));

    /// <summary>Another sound has no words.</summary>
    public static Recording Of(byte[] ogg)
    {
        using var reader = new VorbisReader(new MemoryStream(ogg));
        return Of(reader);
    }

    internal static Recording Of(VorbisReader ogg)
    {
        var words = ogg.Tags.GetTagSingle("WORDS") is { Length: > 0 } tag ? JsonNode.Parse(tag)!.AsArray() : [];
        return new((int)ogg.TotalTime.TotalMilliseconds,
            [.. words.Select(word => ((string)word![0]!, (int)word[1]!, (int)word[2]!))])
        {
            Doubt = ogg.Tags.GetTagSingle("DOUBT"),
        };
    }

    public static string[] WordsIn(string text) => [.. Spoken().Matches(text).Select(word => word.Value)];

    public bool HasAsManyWordsAs(string text) => Words.Length == Spoken().Count(text);

    public WordTime[] TimesIn(string text) =>
    [
        .. Spoken().Matches(text).Zip(Words,
            (word, time) => new WordTime(word.Value, time.Start, time.End, word.Index, word.Index + word.Length - 1)),
    ];

    /// <summary>A dash between blanks is written, but not spoken.</summary>
    [GeneratedRegex(@"\S*\w\S*")]
    private static partial Regex Spoken();
}
