/// <summary>Moves the mouth of the skeleton on its object while that character is heard, whatever the body does.</summary>
public sealed class Mouth : Component
{
    const string Speaking = "speak";

    /// <summary>Above the body's movements, and above what some do all the time, such as blinking.</summary>
    const int Track = 2;

    const float ClosingSeconds = 0.1f;

    /// <summary>What he says. Without a list, all that is said.</summary>
    [Scene] List<AudioClip>? lines;

    public bool Says(AudioClip line) => lines?.Exists(own => own.Name == line.Name) ?? true;

    protected override void OnFrame()
    {
        var tracks = Owner.Require<SkeletonGraphic>().State;
        var speaks = Mixer.Spoken is { } line && Says(line);
        if (speaks == (tracks.GetCurrent(Track)?.Animation.Name == Speaking)) return;
        if (speaks) tracks.SetAnimation(Track, Speaking, loop: true);
        else tracks.SetEmptyAnimation(Track, ClosingSeconds);
    }
}
