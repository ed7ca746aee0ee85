namespace Pivran.Testing;

/// <summary>
/// Finds the lines that a game cuts off by itself: the next one begins before their last word is over, though the child has
/// touched nothing since a second before they began.
/// </summary>
sealed class SpokenLines : IDisposable
{
    /// <summary>In seconds: less of a word is hardly missed.</summary>
    const double Audible = 0.15;

    string name = "";
    double began, end, touched = double.NegativeInfinity;

    public SpokenLines() => Mixer.Played += Note;

    public List<string> CutOff { get; } = [];

    /// <summary>To be called in every frame.</summary>
    public void NoteTouch()
    {
        if (Input.IsFingerActive) touched = Clock.UnscaledTime;
    }

    public void Dispose() => Mixer.Played -= Note;

    void Note(AudioClip clip)
    {
        if (clip.Speech is not { Words: [.., var last] }) return;
        NoteTouch();
        var now = Clock.UnscaledTime;
        if (end - now > Audible && touched < began - 1)
            CutOff.Add($"The line {name} is cut off by {clip.Name}, {end - now:0.0} s before it is over.");
        (name, began, end) = (clip.Name, now, now + last.End / 1000.0);
    }
}
