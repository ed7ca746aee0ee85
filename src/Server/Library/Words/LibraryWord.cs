namespace Pivran.Server;

/// <summary>What a game takes a word for. The numbers are those of the word files.</summary>
public enum WordKind { Word = 1, Sentence = 2, Phonic = 5, Letter = 10 }

/// <summary>One reading of a word. Games that blend sounds tell the normal one from the slow one by its voice id.</summary>
public sealed record WordReading(string VoiceId, Voice Voice)
{
    public const string Normal = "65", Slow = "60";
}

/// <summary>A word, phonic or sentence of library/words.</summary>
/// <param name="Name">Without its group.</param>
/// <param name="Readings">The normal one comes first.</param>
public sealed record LibraryWord(
    string Name, string Text, WordKind Kind, WordReading[] Readings, OutputFile? Picture, OutputFile? Video = null)
{
    /// <summary>A hash of its content. A device fetches a word once and for all, so a changed word must be a new word.</summary>
    public int Id { get; } = Fingerprint.Of([
        Json.Bytes(new { Name, Text, Kind }), .. Readings.Select(reading => reading.Voice.Bytes), .. Picture?.Inputs ?? [],
        .. Video?.Inputs ?? [],
    ]).Number;

    public int TextId => Fingerprint.Of(Json.Bytes(Text)).Number;
}
