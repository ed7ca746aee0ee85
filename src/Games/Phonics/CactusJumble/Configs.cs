namespace Pivran.Game.CactusJumble;

[Scene] public sealed record DataConfig(Audio Audio);

/// <param name="LstSfxAppear">One for each label that flies into the word.</param>
/// <param name="SfxMusic1">For the first fiesta and every other one; <paramref name="SfxMusic2"/> is for those between.</param>
[Scene]
public sealed record Audio(
    AudioClip MusicGame, AudioClip SfxNameGame, AudioClip SfxDrag, AudioClip SfxCorrect, List<AudioClip> LstSfxAppear,
    AudioClip SfxCTA, AudioClip SfxMusic1, AudioClip SfxMusic2);
