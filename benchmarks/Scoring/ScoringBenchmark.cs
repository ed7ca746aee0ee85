using Pivran.Server;

namespace Pivran.Benchmarks;

/// <summary>How well the real server tells right speech from wrong, on the recordings that scripts/test-voices makes.</summary>
static class ScoringBenchmark
{
    const float PassMark = 60;

    /// <summary>How many wrong texts a word is scored against, and how often each word of a sentence is swapped.</summary>
    const int WrongTexts = 3, SwapsOfEachWord = 2;

    /// <summary>A clip with fewer words, such as "Thank you", counts as a word.</summary>
    const int ShortestSentence = 3;

    static readonly Condition[] Conditions =
    [
        new("plain", "as recorded", MostWrongPassing: 6),
        new("child", "shifted to a child's pitch and resonances", MostWrongPassing: 6),
        new("room", "as a child, with an echo and noise 15 dB below", MostWrongPassing: 15),
    ];

    /// <param name="voices">A folder under artifacts.</param>
    public static void Run(string voices)
    {
        var folder = Path.Combine(Path.GetDirectoryName(SourceFolder.OfRepository())!, "artifacts", voices);
        if (!Directory.Exists(folder))
            throw new DirectoryNotFoundException($"There are no recordings in {folder}. scripts/test-voices makes them.");

        Clip[] clips = [.. File.ReadLines(Path.Combine(folder, "clips.tsv")).Select(line => line.Split('\t'))
            .Select(row => new Clip(Voice: row[0], Kind: row[1], File: Path.Combine(folder, row[2]), Words: row[3].Split(' ')))];
        string[] vocabulary = [.. clips.Where(clip => !clip.IsSentence).Select(clip => Bare(clip.Words[^1])).Distinct()];

        using var server = Task.Run(() => ServerProcess.StartAsync(Folders.Persistent, Folders.Persistent)).Result;
        using var caller = new ScoringCaller(server.Welcome);
        foreach (var condition in Conditions)
        {
            var chance = new Random(1);
            var trials = Array.ConvertAll(clips, clip => Try(caller, clip, condition, vocabulary, chance));
            foreach (var kind in trials.GroupBy(trial => trial.Clip.Kind))
                Report([.. kind], condition);
        }

        Console.WriteLine();
        double[] times = [.. caller.Times.Skip(1).Order()];
        Figure.Report("An answer, the median", times[times.Length / 2], 500, "ms");
        Figure.Report("An answer, 99 of 100", times[times.Length * 99 / 100], 500, "ms");
        Console.WriteLine($"The first, asked for at once and so with the loading of the model: {caller.Times[0]:0} ms");
    }

    /// <summary>A wrong text is the right one with a word swapped for any other that the voices say.</summary>
    static Trial Try(ScoringCaller caller, Clip clip, Condition condition, string[] vocabulary, Random chance)
    {
        var sound = File.ReadAllBytes($"{clip.File}.{condition.Suffix}.f32");
        var others = vocabulary.Except(clip.Words.Select(Bare)).ToArray();
        var right = caller.Score(sound, string.Join(' ', clip.Words));
        List<Swap> swaps = [];
        while (swaps.Count < (clip.IsSentence ? SwapsOfEachWord * clip.Words.Length : WrongTexts))
        {
            var at = clip.IsSentence ? swaps.Count / SwapsOfEachWord : clip.Words.Length - 1;
            string[] text = [.. clip.Words[..at], others[chance.Next(others.Length)], .. clip.Words[(at + 1)..]];
            swaps.Add(new(at, caller.Score(sound, string.Join(' ', text))));
        }
        return new(clip, right.Score, swaps);
    }

    static void Report(Trial[] trials, Condition condition)
    {
        var words = Array.FindAll(trials, trial => !trial.Clip.IsSentence);
        var sentences = Array.FindAll(trials, trial => trial.Clip.IsSentence);
        Console.WriteLine();
        Console.WriteLine($"{trials[0].Clip.Kind}, {condition.Name}: {words.Length} words, {sentences.Length} sentences"
            + $" with {sentences.Sum(trial => trial.Swaps.Count)} swaps");

        Figure.ReportAtLeast("The right word scores above a wrong one",
            Percent(words, (trial, swap) => trial.Right > swap.Answer.Score), 95, "%");
        Figure.ReportAtLeast("Right words pass", Passing(words), 85, "%");
        Figure.ReportAtLeast("Right sentences pass", Passing(sentences), 85, "%");
        Figure.Report("Wrong words pass",
            Percent(words, (_, swap) => swap.Answer.Score >= PassMark), condition.MostWrongPassing, "%");
        Figure.ReportAtLeast("The swapped word of a sentence scores lowest",
            Percent(sentences, (_, swap) => swap.IsLowest), 90, "%");

        var neighbours = sentences.SelectMany(trial => trial.Swaps).SelectMany(swap => swap.Neighbours);
        Console.WriteLine($"Words beside a swapped one pass: {neighbours.Average(score => score >= PassMark ? 100 : 0):0} %");

        var byVoice = words.GroupBy(trial => trial.Clip.Voice).Select(voice => $"{voice.Key} {Passing(voice):0}");
        Console.WriteLine($"Right words that pass, by voice: {string.Join(", ", byVoice)}");
    }

    static double Passing(IEnumerable<Trial> trials) => trials.Average(trial => trial.Right >= PassMark ? 100 : 0);

    static double Percent(Trial[] trials, Func<Trial, Swap, bool> holds) =>
        trials.SelectMany(trial => trial.Swaps, holds).Average(held => held ? 100 : 0);

    static string Bare(string word) => word.Trim('.', ',', '!', '?').ToLowerInvariant();

    sealed record Condition(string Suffix, string Name, int MostWrongPassing);

    sealed record Clip(string Voice, string Kind, string File, string[] Words)
    {
        public bool IsSentence => Words.Length >= ShortestSentence;
    }

    sealed record Swap(int At, ScoringAnswer Answer)
    {
        /// <summary>A tie does not count.</summary>
        public bool IsLowest => Answer.Words.Length > 0 && Answer.Words.Count(score => score <= Answer.Words[At]) == 1;

        public IEnumerable<float> Neighbours => Answer.Words.Where((_, word) => Math.Abs(word - At) == 1);
    }

    sealed record Trial(Clip Clip, float Right, List<Swap> Swaps);
}
