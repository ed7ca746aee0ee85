using Pivran.Model.Game.Play;

/// <summary>A spoken word as it is written, punctuation included.</summary>
/// <param name="First">The place of its first character in the sentence.</param>
/// <param name="Last">The place of its last character.</param>
/// <param name="Start">Milliseconds from the beginning of the clip, like <paramref name="End"/>.</param>
public sealed record SynctextData(string Word, int First, int Last, int Start, int End)
{
    public int Milliseconds => Math.Max(0, End - Start);

    /// <summary>One entry that reaches from the first of the words to the last.</summary>
    public static SynctextData Joined(IReadOnlyList<SynctextData> words) =>
        new(string.Join(' ', words.Select(word => word.Word)), words[0].First, words[^1].Last, words[0].Start, words[^1].End);
}

/// <summary>A sentence with its reading, which lights up word by word.</summary>
public sealed record TimedSentence(string Text, AudioClip? Clip, IReadOnlyList<SynctextData> Words)
{
    /// <summary>From the first recording, which it must have. One without times gives no words.</summary>
    public static TimedSentence Of(GameWord sentence) => new(sentence.Text, sentence.FirstClip(),
    [
        .. (sentence.ListAudio[0].SyncData ?? []).Select(time => new SynctextData(
            time.Word ?? "", time.IndexStart, time.IndexEnd, time.MilisecondTimeStart, time.MilisecondTimeEnd)),
    ]);

    public static string Tinted(string text, Color color) => $"<color={color}>{text}</color>";

    /// <summary>For games in which a word whose end lies before its start is still lit for the time between them.</summary>
    public TimedSentence WithTimesInOrder() => this with
    {
        Words = [.. Words.Select(word => word.End < word.Start ? word with { Start = word.End, End = word.Start } : word)],
    };

    /// <summary>The whole sentence as rich text, with that word in the colour.</summary>
    public string Highlight(int word, Color color)
    {
        var first = Math.Clamp(Words[word].First, 0, Text.Length);
        var end = Math.Clamp(Words[word].Last + 1, first, Text.Length);
        return Text[..first] + Tinted(Text[first..end], color) + Text[end..];
    }

    /// <summary>
    /// Lights the words one after the other, each for as long as it is spoken; pauses between them are not waited for. The
    /// caller starts the clip. When the token fires, the lit word is put out at once.
    /// </summary>
    /// <param name="light">Gets the index of a word, and whether it is lit now.</param>
    public async Task LightUp(Action<int, bool> light, CancellationToken cancel)
    {
        // The ends are counted from the start, so that slow frames do not add up to a lag behind the voice.
        var end = Clock.Time;
        foreach (var (index, word) in Words.Index())
        {
            cancel.ThrowIfCancellationRequested();
            end += word.Milliseconds / 1000.0;
            light(index, true);
            using (cancel.Register(() => light(index, false))) await Wait.Until(() => Clock.Time >= end, cancel);
            light(index, false);
        }
    }

    /// <summary>The same in one label, which shows the whole sentence.</summary>
    public Task LightUp(Text label, Color color, CancellationToken cancel) =>
        LightUp((word, isLit) => label.Value = isLit ? Highlight(word, color) : Text, cancel);
}
