namespace Pivran.Game.RidozAzo;

public enum FruitType { Orange, Watermelon, Grape }

[Scene]
public sealed record ConfigState(
    IntroConfig IntroConfig, PreGamePlayConfig PreGamePlayConfig, GamePlayConfig GamePlayConfig,
    ConfigImageFruit ConfigImageFruit);

/// <param name="AudioBackground1">The music of the opening.</param>
/// <param name="AudioBackground2">The music of the play. It must be another clip, or it stays faded out.</param>
/// <param name="AudioCTA">The spoken instruction.</param>
[Scene]
public sealed record IntroConfig(AudioClip AudioBackground1, AudioClip AudioBackground2, AudioClip AudioCTA, AudioClip SfxBeeFly);

[Scene] public sealed record PreGamePlayConfig(AudioClip SfxSlide);

/// <param name="SfxBee">What the bee says to the first, the second and the third right fruit.</param>
[Scene]
public sealed record GamePlayConfig(
    AudioClip SfxCorrect, AudioClip SfxWrong, AudioClip SfxWhoose, List<AudioClip> SfxBee, AudioClip SfxTap,
    AudioClip SfxThrowing, AudioClip SfxMill, AudioClip SfxSuck, AudioClip SfxCollide);

[Scene] public sealed record ConfigImageFruit(List<FruitConfig> ListConfigFruit);

[Scene] public sealed record FruitConfig(FruitType Type, Sprite FruitImage);
