namespace Pivran.Server;

/// <summary>What the scorer makes of a recording and a text.</summary>
abstract record Verdict
{
    /// <param name="Words">From 0 to 100 for each word of the text.</param>
    public sealed record Scored(float[] Words, Utterance Speech) : Verdict
    {
        public float Score => Words.Average();
    }

    /// <param name="Words">The frames in which each word of the text is said.</param>
    /// <param name="Score">How well they fit, from 0 to 100.</param>
    public sealed record Located(FrameRange[] Words, float Score) : Verdict;

    public abstract record Unscored(string Reason) : Verdict;

    public sealed record NoSpeech() : Unscored("No speech was heard.");

    /// <summary>No recording could be scored against this text.</summary>
    public sealed record BadText(string Reason) : Unscored(Reason);
}
