namespace Pivran.Server;

/// <summary>Finds when the words of a text are said in a recording of it.</summary>
static class WordFinder
{
    /// <summary>The loudest sample of a recording. The narrator's is at 0.9, so this is a tenth of his loudness.</summary>
    const float LeastPeak = 0.09f;

    /// <summary>
    /// A sentence that is read as written scores 70 and more. A strong accent can bring it below the first of these, but hardly
    /// below the second, which nine of ten other texts do not reach. Single words tell less.
    /// </summary>
    const float LeastSureScore = 50, LeastScore = 30;

    const int FewestWordsToJudge = 3;

    /// <summary>For a word that the scorer does not know.</summary>
    public const string Advice = "See \"Speech that can be scored\" in library/README.md.";

    /// <returns>
    /// Each word with its start and end in milliseconds, as scripts/voice writes them into a comment, and what may be wrong.
    /// </returns>
    /// <exception cref="InvalidDataException">Tells why the recording cannot be used.</exception>
    public static (object[][] Words, string Doubt) Find(byte[] ogg, string text)
    {
        var samples = Resampled(AudioClip.Decode(ogg, text));
        var peak = samples.Select(Math.Abs).Append(float.Epsilon).Max();
        var sound = new Spectrogram();
        sound.Add(Array.ConvertAll(samples, sample => sample / peak));

        var words = Recording.WordsIn(text);
        var (places, score) = Scorer.Shared.Result.Locate(sound, words) switch
        {
            Verdict.Located located => located,
            Verdict.BadText problem => throw new InvalidDataException($"{problem.Reason} {Advice}"),
            _ => throw new InvalidDataException("The text cannot be heard in it."),
        };
        if (words.Length < FewestWordsToJudge)
            score = 100;
        if (score < LeastScore)
            throw new InvalidDataException("Something else is said in it.");
        if (peak < LeastPeak)
            throw new InvalidDataException("It is too quiet to be heard beside others.");
        return (
            [.. words.Zip(places, (word, place) => new object[] { word, Milliseconds(place.Start), Milliseconds(place.End) })],
            score < LeastSureScore ? "Something else seems to be said in it. It is used all the same." : "");
    }

    static int Milliseconds(int frame) => 1000 * frame / Spectrogram.FramesPerSecond;

    /// <summary>One channel at the rate that the scorer takes.</summary>
    static float[] Resampled(AudioClip clip) =>
        Resampler.Resample([.. clip.Samples.Chunk(clip.Channels).Select(Enumerable.Average)], (double)clip.Rate / Spectrogram.Rate);
}
