namespace Pivran.UI.Lesson;

[Scene]
public sealed class DataMapConfig
{
    [Scene] public QZAudioClip qzSfx { get; set; }
}

/// <summary>The sounds of the mascot on the lesson map.</summary>
[Scene]
public sealed class QZAudioClip
{
    [Scene] public AudioClip sfxStep1 { get; set; }
    [Scene] public AudioClip sfxStep2 { get; set; }
    [Scene] public AudioClip sfxOW { get; set; }
    [Scene] public AudioClip sfxOh { get; set; }
    [Scene] public AudioClip sfxChildSayingWow { get; set; }
    [Scene] public AudioClip sfxMagicPortal1 { get; set; }
    [Scene] public AudioClip sfxMagicPortal2 { get; set; }
    [Scene] public AudioClip sfxChildLaughGiggleCartoon { get; set; }
}
