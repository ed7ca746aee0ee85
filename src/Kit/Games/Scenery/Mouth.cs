/// <summary>Moves the mouth of the skeleton on its object while that character is heard, whatever the body does.</summary>
public sealed class Mouth : Component
{
    /// <summary>Above the body's movements, and above what some do all the time, such as blinking.</summary>
    const int Track = 2;

    const float ClosingSeconds = 0.1f;

    /// <summary>What he says. Without a list, all that is said.</summary>
    [Scene] List<AudioClip>? lines;

    /// <summary>Those of them that he says without a laugh.</summary>
    [Scene] List<AudioClip> sadLines = [];

    public bool Says(AudioClip line) => lines?.Exists(own => own.Name == line.Name) ?? true;

    protected override void OnFrame()
    {
        var tracks = Owner.Require<SkeletonGraphic>().State;
        var current = tracks.GetCurrent(Track)?.Animation;
        if (Mixer.Spoken is { } line && Says(line))
        {
            var speaking = sadLines.Exists(sad => sad.Name == line.Name) ? "speakSadly" : "speak";
            if (current?.Name != speaking) tracks.SetAnimation(Track, speaking, loop: true);
        }
        else if (current is { Duration: > 0 })
        {
            tracks.SetEmptyAnimation(Track, ClosingSeconds);
        }
    }
}
