namespace Pivran.Server;

/// <summary>
/// Checks whether a text was said. The recording is aligned with the phones of the text, and each word is scored by its misfit:
/// how much worse its frames fit those phones than all that the model knows, taken together. A poor microphone or an unusual
/// voice makes both fits worse, so their difference tells mostly of the word. A frame drowned in noise fits many phones alike,
/// and so speaks for none. docs/scoring.md shows the whole way.
/// </summary>
sealed class Scorer
{
    public const float PassMark = 60;

    const int MostAttempts = 3, MostSuspects = 3;

    /// <summary>Of all the ways to say the text: over 100 words, more than a child says in the minute that she has.</summary>
    const int MostPhones = 800;

    /// <summary>A word with this misfit just passes. Right words lie around 5, wrong ones around 12.</summary>
    const float PassingMisfit = 8.1f;

    /// <summary>No frame counts as worse than this, or one click would sink a word.</summary>
    const float WorstMisfit = 17;

    /// <summary>How fast the points fall as the misfit grows.</summary>
    const float Steepness = 0.7f;

    /// <summary>How far a phone counts by its length. Mostly all count alike, since a wrong one is squeezed short.</summary>
    const float LengthShare = 0.3f;

    /// <summary>Breath and echo fit silence up to this misfit. What fits worse is speech that the text does not have.</summary>
    const float MisfitOfBreath = 8;

    /// <summary>How many frames are enough to tell the size of the speaker's throat.</summary>
    const int FramesForWarp = 20;

    /// <summary>From a man's throat to a small child's.</summary>
    static readonly float[] Warps = [0.85f, 0.92f, 1, 1.08f, 1.16f, 1.25f, 1.35f, 1.45f];

    /// <summary>From 150 to 3,100 Hz.</summary>
    static readonly Range VowelBins = 5..100;

    static readonly Lazy<Task<Scorer>> Loading = new(() => Task.Run(() => new Scorer()));

    readonly AcousticModel model = new();
    readonly Lexicon lexicon = new();

    /// <summary>The first use begins to load it in the background. It serves any number of threads.</summary>
    public static Task<Scorer> Shared => Loading.Value;

    public Verdict Judge(Spectrogram sound, string[] text)
    {
        if (Pronounce(text, out var words) is { } badText)
            return badText;

        if (Utterance.In(sound) is { } speech)
            return Score(speech, words);

        // The sound of "s" or "t" has no voice in it. Such a noise counts as speech only if it is the one that was asked for.
        var voiceless = Array.ConvertAll(words, ways => Array.FindAll(ways, way => way.IsVoiceless));
        return voiceless.All(ways => ways.Length > 0)
            && Utterance.In(sound, needsVoice: false) is { } whisper
            && Score(whisper, voiceless) is { Score: >= PassMark } passed
            ? passed
            : new Verdict.NoSpeech();
    }

    /// <summary>Finds when each word is said in a recording of the whole text.</summary>
    public Verdict Locate(Spectrogram sound, string[] text)
    {
        if (Pronounce(text, out var words) is { } badText)
            return badText;
        if ((Utterance.In(sound) ?? Utterance.In(sound, needsVoice: false))?.Whole is not { } speech)
            return new Verdict.NoSpeech();

        var graph = new TextGraph(model, words);
        var misfits = Misfits(speech, graph);
        return Alignment.Find(graph, step => misfits[step.State]) is { } path
            ? new Verdict.Located(
                Array.ConvertAll(WordsIn(path), word => new FrameRange(speech.Frames[word.Start], speech.Frames[word.End - 1] + 1)),
                WordScores(path, speech).Average())
            : new Verdict.NoSpeech();
    }

    /// <summary>Why the text can never be scored, if so.</summary>
    public string? ProblemWith(string[] text) => Pronounce(text, out _)?.Reason;

    /// <returns>What is wrong with the text, if anything.</returns>
    Verdict.BadText? Pronounce(string[] text, out Pronunciation[][] words)
    {
        words = text.Length > MostPhones ? [] : lexicon.Pronounce(text);
        if (Array.FindIndex(words, ways => !CanBeSaid(ways)) is >= 0 and var unknown)
            return new($"The word \"{Lexicon.Spelling(text[unknown])}\" cannot be pronounced.");
        if (text.Length > MostPhones || words.Sum(ways => ways.Sum(way => way.Phones.Length)) > MostPhones)
            return new("The target is too long.");
        return words.Length == 0 ? new("The target has no words.") : null;
    }

    /// <summary>A phone that an author has mistyped is in no model.</summary>
    bool CanBeSaid(Pronunciation[] ways) => ways.Length > 0 && ways.All(way => way.Phones.All(model.HasPhone));

    /// <summary>The attempt that went best counts.</summary>
    Verdict.Scored Score(Utterance speech, Pronunciation[][] words) =>
        new(speech.Attempts(MostAttempts).Select(attempt => Score(attempt, words)).MaxBy(Enumerable.Average)!, speech);

    /// <summary>
    /// A wrong word takes frames from its neighbours or leaves its own to them, and so drags them down. Therefore each of the
    /// worst words is in turn left open, and the other words are scored once more beside the gap that explains the speech best.
    /// </summary>
    float[] Score(Excerpt attempt, Pronunciation[][] words)
    {
        var text = new TextGraph(model, words);
        var misfits = Misfits(attempt, text);
        if (Alignment.Find(text, step => misfits[step.State]) is not { } path)
            return new float[words.Length];

        var scores = WordScores(path, attempt);
        var best = Enumerable.Range(0, words.Length).Where(word => scores[word] < PassMark)
            .OrderBy(word => scores[word]).Take(MostSuspects)
            .Select(word => AlignAround(word, words, misfits))
            .MinBy(gap => TotalMisfit(gap.Path));
        if (best is null || TotalMisfit(best.Path) >= TotalMisfit(path))
            return scores;

        var besideGap = WordScores(best.Path, attempt);
        return [.. scores.Select((score, word) => word == best.Word ? score : Math.Max(score, besideGap[word]))];
    }

    /// <summary>In the place of one word anything may be said, and fits just well enough to pass.</summary>
    Gap AlignAround(int word, Pronunciation[][] words, Dictionary<int, float[]> misfits)
    {
        // To its neighbours the gap is a pause, so the text needs no state that it did not have before.
        var text = new TextGraph(model, [.. words[..word], [new([AcousticModel.SilenceName])], .. words[(word + 1)..]]);
        var anything = Array.ConvertAll(misfits.Values.First(), _ => PassingMisfit);
        return new(word, Alignment.Find(text, step => step.Node.Word == word ? anything : misfits[step.State])!);
    }

    /// <summary>For each state of the text, the misfit of every frame.</summary>
    Dictionary<int, float[]> Misfits(Excerpt attempt, TextGraph text)
    {
        var frames = FeaturesAtBestWarp(attempt);
        var misfits = text.Steps.Select(step => step.State).Distinct()
            .ToDictionary(state => state, _ => new float[frames.Length]);
        var fits = new float[model.StateCount];
        foreach (var (frame, features) in frames.Index())
        {
            var all = model.FitOfAll(features, fits);
            foreach (var (state, ofState) in misfits)
                ofState[frame] = Math.Min(all - fits[state], WorstMisfit);
        }
        return misfits;
    }

    /// <summary>The warp at which the vowels sound most like English. Chosen without the text, it helps no wrong word.</summary>
    float[][] FeaturesAtBestWarp(Excerpt attempt)
    {
        var loudest = attempt.SpeechFrames.OrderByDescending(frame => attempt.Spectra[frame][VowelBins].Sum()).ToArray();
        var vowels = loudest[..(loudest.Length * 7 / 10)].Order().ToArray();
        var sample = vowels.Chunk(vowels.Length / FramesForWarp + 1).Select(chunk => chunk[0]).ToArray();
        var fits = new float[model.StateCount];
        return Warps.Select(warp => Features.Of(attempt, warp))
            .MaxBy(features => sample.Sum(frame => model.Fit(features[frame], fits)))!;
    }

    /// <summary>Speech that was left to a silence counts against the nearest word.</summary>
    static float[] WordScores(AlignedFrame[] path, Excerpt attempt)
    {
        var words = WordsIn(path);
        var leftOver = attempt.SpeechFrames.ToLookup(
            frame => words.MinBy(word => Math.Max(word.Start - frame, frame - (word.End - 1))),
            frame => path[frame].Node.Word is null ? Math.Max(path[frame].Misfit - MisfitOfBreath, 0) : 0);

        return Array.ConvertAll(
            words, word => Points(Misfit(path[word.Start..word.End]) + leftOver[word].DefaultIfEmpty().Average()));
    }

    static FrameRange[] WordsIn(AlignedFrame[] path) =>
    [
        .. Enumerable.Range(0, path.Length).Where(frame => path[frame].Node.Word is not null)
            .GroupBy(frame => path[frame].Node.Word, (_, frames) => new FrameRange(frames.Min(), frames.Max() + 1)),
    ];

    static float TotalMisfit(AlignedFrame[] path) => path.Sum(frame => frame.Misfit);

    static float Misfit(AlignedFrame[] word) => float.Lerp(
        word.GroupBy(frame => frame.Node).Average(phone => phone.Average(frame => frame.Misfit)),
        word.Average(frame => frame.Misfit),
        LengthShare);

    /// <summary>An S-curve from 100 down to 0, which crosses the pass mark at the passing misfit.</summary>
    static float Points(float misfit) =>
        100 / (1 + (100 / PassMark - 1) * MathF.Exp(Steepness * (misfit - PassingMisfit)));

    /// <summary>An alignment in which one word was left open.</summary>
    sealed record Gap(int Word, AlignedFrame[] Path);
}
