namespace Pivran.Game.BuildTheBridge;

[Scene] public sealed record BuildTheBridgeConfig(IntroConfig IntroConfig);

/// <param name="TimeFeatherMove">How long the view takes from Casie to the picture, in seconds.</param>
[Scene] public sealed record IntroConfig(float TimeFeatherMove);

/// <param name="IntroOne">Said at the sight of the gap.</param>
/// <param name="IntroTwo">Said while the picture is large.</param>
/// <param name="ListCorrect">Taken in turn, by the phonic's place in the word; so is <paramref name="ListTap"/>.</param>
[Scene]
public sealed record AudioConfig(
    AudioClip BackgroundAudio, AudioClip RezodaInAudio, AudioClip RezodaSad, AudioClip Woosh, AudioClip IntroOne,
    AudioClip IntroTwo, AudioClip MakeAWord, AudioClip Wrong, AudioClip FireWork, AudioClip Pin, AudioClip Rope,
    AudioClip WoodPart, AudioClip Win, AudioClip RezodaOut, List<AudioClip> ListCorrect, List<AudioClip> ListTap);
