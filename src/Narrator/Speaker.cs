namespace Pivran.Narrator;

/// <summary>A spoken line: its samples, and each word with its start and end in milliseconds.</summary>
sealed record Clip(float[] Samples, (string Word, int Start, int End)[] Words);

/// <summary>
/// Speaks a line. Each step and number was chosen by what a speech recogniser understands: after a change, measure again.
/// Several threads may speak at once.
/// </summary>
/// <param name="styles">The voices, by their names.</param>
sealed class Speaker(VoiceModel model, Pronunciation pronunciation, IReadOnlyDictionary<string, float[]> styles)
{
    const int Rate = Signal.Rate;

    const double SentenceSpeed = 0.6, WordSpeed = 0.65;

    /// <summary>
    /// The most syllables a second that a child who is new to English can follow. A line that has more is drawn out until it has that
    /// many, but to at most so many times its length: beyond that it no longer sounds natural.
    /// </summary>
    const double Pace = 2.45, MostDrawnOut = 1.45;

    /// <summary>A slow word lasts this many times as long. At a lower speed the model would add sounds and break the word up.</summary>
    const double Slower = 1.8;

    /// <summary>In seconds: the shortest word, and the silence before and after each line.</summary>
    const double ShortestWord = 0.5, Lead = 0.04, Tail = 0.10;

    /// <summary>"Listen." Alone, a line begins with a grunt. After this it is clean, and the pause between the two is silent.</summary>
    const string Before = "lˈɪsᵊn. ";

    public Clip Speak(Line line)
    {
        var delivery = line.Delivery;
        var words = pronunciation.Of(line.Text);
        if (words.Count == 0)
            throw new Mistake($"There is no word in \"{line.Text}\".");

        var isWord = words.Count == 1 && line.Text[^1] is not ('!' or '?');
        var speed = delivery.Speed ?? (isWord ? WordSpeed : SentenceSpeed);
        var speech = Say(words, styles[delivery.Voice], speed, delivery.Pitch);

        float[] samples;
        (string Word, double Start, double End)[] times;
        if (delivery.IsCut)
        {
            samples = Cutting.Cut(speech.Samples, speech.PhonesOf(words), delivery);
            times = [(Path.GetFileNameWithoutExtension(line.File), 0, (double)samples.Length / Rate)];
        }
        else
        {
            var longer = delivery.IsSlow ? Slower
                : Math.Max(delivery.Speed is null ? Unhurried(words, speech.Length) : 1, isWord ? ShortestWord / speech.Length : 1);
            samples = longer > 1 ? Stretching.Stretch(speech.Samples, longer) : speech.Samples;
            times = Array.ConvertAll(speech.TimesOf(words), time => (time.Word, longer * time.Start, longer * time.End));
        }

        Signal.FadeEnds(samples);
        Signal.Level(samples, delivery.Volume);
        return new(
            [.. new float[(int)(Lead * Rate)], .. samples, .. new float[(int)(Tail * Rate)]],
            Array.ConvertAll(times, time => (time.Word, Milliseconds(time.Start), Milliseconds(time.End))));
    }

    /// <summary>How many times as long the words must last to keep the pace.</summary>
    /// <param name="seconds">How long they last now.</param>
    public static double Unhurried(IEnumerable<SpokenWord> words, double seconds) =>
        Math.Clamp(words.Sum(word => word.Phones.Count(Phone.IsSyllable)) / seconds / Pace, 1, MostDrawnOut);

    static int Milliseconds(double time) => (int)Math.Round(1000 * (Lead + time));

    /// <summary>A higher voice speaks more slowly and is played faster, so it sounds smaller too.</summary>
    /// <param name="pitch">In semitones.</param>
    Speech Say(IReadOnlyList<SpokenWord> words, float[] style, double speed, double pitch)
    {
        var higher = Math.Pow(2, pitch / 12);
        var text = string.Join(' ', words.Select(word => word.Phones + word.End));
        var speech = model.Speak(Before + text + (text[^1] is '.' or '!' or '?' ? "" : "."), style, speed / higher);
        return speech.AfterPause(Before.Length).PlayedFaster(higher);
    }
}
