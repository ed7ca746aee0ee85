using System.Runtime.Intrinsics;

namespace Pivran.Server;

/// <summary>The colour of a hundredth of a second of speech: its cepstrum, and how the first half of that is changing.</summary>
readonly record struct Frame(Vector256<float> Coarse, Vector256<float> Fine, Vector256<float> Change)
{
    public float DistanceTo(in Frame other)
    {
        var (coarse, fine, change) = (Coarse - other.Coarse, Fine - other.Fine, Change - other.Change);
        return MathF.Sqrt(Vector256.Sum(coarse * coarse + fine * fine + change * change));
    }

    public static Frame Mean(Frame[] frames)
    {
        var (coarse, fine) = (Vector256<float>.Zero, Vector256<float>.Zero);
        foreach (var frame in frames)
            (coarse, fine) = (coarse + frame.Coarse, fine + frame.Fine);
        return new(coarse / frames.Length, fine / frames.Length, default);
    }

    /// <summary>Takes away that share of the average, which is the speaker's and the microphone's more than the word's.</summary>
    public static Frame[] Centred(Frame[] frames, float share) => Less(frames, Mean(frames), share);

    public static Frame[] WithMean(Frame[] frames, Frame mean) => Less(Centred(frames, 1), mean, -1);

    static Frame[] Less(Frame[] frames, Frame part, float times) =>
        Array.ConvertAll(frames, frame =>
            frame with { Coarse = frame.Coarse - part.Coarse * times, Fine = frame.Fine - part.Fine * times });
}
