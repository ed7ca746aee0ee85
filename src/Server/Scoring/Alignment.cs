namespace Pivran.Server;

/// <summary>A frame of the recording, and the phone of the text that it was given to.</summary>
/// <param name="Misfit">How much worse it fits there than in all states of the model together.</param>
readonly record struct AlignedFrame(PhoneNode Node, float Misfit);

/// <summary>Forced alignment: finds the path through a text that fits a recording best (the Viterbi algorithm).</summary>
static class Alignment
{
    /// <param name="misfitsIn">The misfit of every frame in a step of the text.</param>
    /// <returns>Nothing if the recording has fewer frames than the shortest path has steps.</returns>
    public static AlignedFrame[]? Find(TextGraph text, Func<Step, float[]> misfitsIn)
    {
        var steps = text.Steps;
        float[][] misfits = [.. steps.Select(misfitsIn)];
        var frames = misfits[0].Length;

        // The least sum of misfits with which each step can be reached at the present frame.
        var costs = new float[steps.Count];
        Array.Fill(costs, float.PositiveInfinity);
        costs[0] = 0;

        var cameFrom = new int[frames][];
        for (var frame = 0; frame < frames; frame++)
        {
            cameFrom[frame] = new int[steps.Count];

            // Backwards, so that the steps before this one still hold their costs of the previous frame.
            for (var step = steps.Count - 1; step >= 0; step--)
            {
                var cheapest = step;
                foreach (var earlier in steps[step].Before)
                {
                    if (costs[earlier] < costs[cheapest])
                        cheapest = earlier;
                }
                cameFrom[frame][step] = cheapest;
                costs[step] = costs[cheapest] + misfits[step][frame];
            }
        }
        if (float.IsInfinity(costs[^1]))
            return null;

        var path = new AlignedFrame[frames];
        for (int frame = path.Length - 1, step = steps.Count - 1; frame >= 0; step = cameFrom[frame--][step])
            path[frame] = new(steps[step].Node, misfits[step][frame]);
        return path;
    }
}
