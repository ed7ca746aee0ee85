namespace Pivran.Server;

/// <summary>
/// Scores speech by how much nearer it is to the known takes of the expected word than to those of other words. That
/// lead, unlike the distance itself, says little about the speaker, the microphone or the room.
/// </summary>
sealed class Scorer
{
    const int MostAttempts = 3, MostTakes = 4, FewestRivals = 10, MostRivals = 50;

    // The figures below were fitted on voices that the server does not know, high and low, clean and in noisy rooms.
    const float Centring = 0.45f, NearestShare = 0.16f, BestVoiceShare = 0.3f;

    // A lead is the logarithm of a ratio of distances. The first earns 50 points; the second is how fast the points rise.
    const float HalfwayLead = -0.017f, Steepness = 28;

    /// <summary>A sentence is cut where it suits the expected words, which gives even wrong speech this much of a lead.</summary>
    const float HeadStart = 0.075f;

    /// <summary>From a man's throat to a small child's, measured by a woman's.</summary>
    static readonly float[] Stretches = [0.8f, 0.87f, 0.94f, 1.02f, 1.1f, 1.2f, 1.3f, 1.42f];

    readonly ILookup<string, Take> takesByWord, centredByVoice;

    public Scorer(IEnumerable<Take> takes)
    {
        var known = takes.GroupBy(take => take.Voice)
            .Where(voice => voice.DistinctBy(take => take.Word).Count() > FewestRivals)
            .SelectMany(voice => voice.GroupBy(take => take.Word))
            .SelectMany(same => same.OrderByDescending(take => take.Frames.Length).Take(MostTakes)).ToList();
        takesByWord = known.ToLookup(take => take.Word);
        centredByVoice = known.ToLookup(take => take.Voice, take => take with { Frames = Frame.Centred(take.Frames, Centring) });
    }

    public bool Knows(string word) => takesByWord.Contains(Take.Key(word));

    /// <returns>From 0 to 100 for each word, of the attempt that went best.</returns>
    public float[] Score(Utterance utterance, string[] words) => utterance.Attempts(MostAttempts)
        .Select(attempt => Score(Array.ConvertAll(Stretches, attempt.Frames), Array.ConvertAll(words, Take.Key)))
        .MaxBy(scores => scores.Average())!;

    /// <param name="heard">The same speech at each stretch.</param>
    float[] Score(Frame[][] heard, string[] words)
    {
        if (words is [var only])
            return [Points(Lead(heard, only))];

        var chain = Array.ConvertAll(words, word => takesByWord[word].Select(take => take.Frames).ToArray());
        var mean = Frame.Mean([.. chain.SelectMany(takes => takes[0])]);
        var (best, split) = heard.InParallel(frames => TimeWarp.Split(Frame.WithMean(frames, mean), chain))
            .Index().MinBy(each => each.Item.Cost);
        var nearBest = heard[Math.Max(best - 1, 0)..Math.Min(best + 2, heard.Length)];
        return words.Zip(split.Words).InParallel(word => word.Second.Start.Equals(word.Second.End)
            ? 0
            : Points(Lead(Array.ConvertAll(nearBest, frames => frames[word.Second]), word.First) - HeadStart));
    }

    /// <summary>Each voice's takes compete among themselves, against rivals of about the word's length.</summary>
    float Lead(Frame[][] heard, string word)
    {
        var centred = Array.ConvertAll(heard, frames => Frame.Centred(frames, Centring));
        float Distance(Take take) => centred.Min(frames => TimeWarp.Distance(frames, take.Frames));

        var leads = takesByWord[word].DistinctBy(take => take.Voice).InParallel(own =>
        {
            var voice = centredByVoice[own.Voice];
            var rivals = voice.Where(take => take.Word != word)
                .OrderBy(take => Math.Abs(take.Frames.Length - own.Frames.Length)).Take(MostRivals)
                .Select(Distance).Order().ToArray();
            var nearest = rivals[..(int)(rivals.Length * NearestShare + 1)].Average();
            return MathF.Log(nearest / voice.Where(take => take.Word == word).Min(Distance));
        });
        return float.Lerp(leads.Average(), leads.Max(), BestVoiceShare);
    }

    static float Points(float lead) => 100 / (1 + MathF.Exp(Steepness * (HalfwayLead - lead)));
}
