namespace Pivran.Server;

/// <summary>Compares speech that was spoken at different paces.</summary>
static class TimeWarp
{
    /// <summary>What it costs that one side stands still while the other goes on.</summary>
    const float Lingering = 0.25f;

    /// <summary>What it costs to leave a word out, for each of its frames.</summary>
    const float LeavingOut = 0.5f;

    /// <summary>The average distance between two utterances when each is stretched to fit the other best.</summary>
    public static float Distance(Frame[] heard, Frame[] known)
    {
        Span<float> costs = stackalloc float[known.Length + 1];
        costs.Fill(float.PositiveInfinity);
        for (var i = 0; i < heard.Length; i++)
        {
            var diagonal = i == 0 ? 0 : float.PositiveInfinity;
            for (var j = 1; j <= known.Length; j++)
            {
                var distance = heard[i].DistanceTo(known[j - 1]);
                var sideways = float.MinNative(costs[j], costs[j - 1]) + Lingering;
                (diagonal, costs[j]) = (costs[j], distance + float.MinNative(diagonal + distance, sideways));
            }
        }
        return costs[^1] / (heard.Length + known.Length);
    }

    /// <summary>Cuts an utterance into its words, given some takes of each. A word that was left out gets no frames.</summary>
    public static (Range[] Words, float Cost) Split(Frame[] heard, Frame[][][] takesOfWords)
    {
        // For each word and moment: the cheapest way to have finished the word by then, and when it began on that way.
        var finished = new float[heard.Length + 1];
        Array.Fill(finished, float.PositiveInfinity, 1, heard.Length);
        var beginnings = new List<int[]>();
        foreach (var takes in takesOfWords)
        {
            var before = finished;
            var penalty = LeavingOut * takes.Min(take => take.Length);
            finished = Array.ConvertAll(before, cost => cost + penalty);
            beginnings.Add([.. Enumerable.Range(0, before.Length)]);
            foreach (var take in takes)
                Follow(heard, take, before, finished, beginnings[^1]);
        }

        var words = new Range[takesOfWords.Length];
        for (int word = words.Length - 1, end = heard.Length; word >= 0; end = beginnings[word--][end])
            words[word] = beginnings[word][end]..end;
        return (words, finished[^1] / heard.Length);
    }

    static void Follow(Frame[] heard, Frame[] take, float[] before, float[] finished, int[] beginnings)
    {
        // The first two places stand for the end of the previous word. A frame advances by none, one or two.
        var ways = new (float Cost, int Began)[take.Length + 2];
        Array.Fill(ways, (float.PositiveInfinity, 0));
        for (var i = 0; i < heard.Length; i++)
        {
            ways[1] = (before[i], i);
            for (var j = ways.Length - 1; j >= 2; j--)
            {
                var other = ways[j].Cost < ways[j - 2].Cost ? ways[j] : ways[j - 2];
                other.Cost += Lingering;
                var (cost, began) = other.Cost < ways[j - 1].Cost ? other : ways[j - 1];
                ways[j] = (cost + heard[i].DistanceTo(take[j - 2]), began);
            }
            if (ways[^1].Cost < finished[i + 1])
                (finished[i + 1], beginnings[i + 1]) = ways[^1];
        }
    }
}
