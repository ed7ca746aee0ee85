using PivranBase.Guiding;

namespace Pivran.Game.BuildTheBridge;

/// <param name="IntroOne">Said at the sight of the gap.</param>
/// <param name="IntroTwo">Said while the picture is large.</param>
/// <param name="ListCorrect">Taken in turn, by the phonic's place in the word; so is <paramref name="ListTap"/>.</param>
[Scene]
public sealed record AudioConfig(
    AudioClip BackgroundAudio, AudioClip RezodaInAudio, AudioClip RezodaSad, AudioClip Woosh, AudioClip IntroOne,
    AudioClip IntroTwo, AudioClip MakeAWord, AudioClip Wrong, AudioClip FireWork, AudioClip Pin, AudioClip Rope,
    AudioClip WoodPart, AudioClip Win, AudioClip RezodaOut, List<AudioClip> ListCorrect, List<AudioClip> ListTap);

[Scene] public sealed record IntroConfig(float TimeFeatherMove);

public sealed class BuildTheBridgeDependecy : Dependency
{
    [Scene] IntroConfig introConfig;
    [Scene] AudioConfig audioConfig;
    [Scene] RezodaSystem rezodaSystem;
    [Scene] FeatheredManager featheredManager;
    [Scene] StoneManager stoneManager;
    [Scene] UnderlineSystem underlineSystem;
    [Scene] BubbleSystem bubbleSystem;
    [Scene] FireworkSystem fireworkSystem;
    [Scene] BridgeController bridgeController;
    [Scene] GuidingController guidingController;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(underlineSystem, bubbleSystem, stoneManager, bridgeController),
        () => new IntroDependency(
            audioConfig, rezodaSystem, featheredManager, stoneManager, underlineSystem, bubbleSystem,
            introConfig.TimeFeatherMove),
        () => new GamePlayDependency(
            audioConfig, rezodaSystem, underlineSystem, fireworkSystem, bridgeController, bubbleSystem, guidingController),
        () => new EndTurnDependency(audioConfig, rezodaSystem, underlineSystem, bridgeController, fireworkSystem, stoneManager),
        () => new EndGameDependency());
}
