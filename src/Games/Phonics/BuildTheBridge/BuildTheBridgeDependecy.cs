/*
 * Supplies the states of the bridge game with their scene objects, sounds and settings.
 * GetStateData offers Serve one factory for each dependency record and asks for type T. The two
 * config records are taken apart here into single clips, lists and one duration, so the states do
 * not depend on how the configs are laid out.
 */
using PivranBase.Guiding;

namespace Pivran.Game.BuildTheBridge;

public sealed class BuildTheBridgeDependecy : Dependency
{
    [Scene] BuildTheBridgeConfig gameConfig;
    [Scene] AudioConfig audioConfig;
    [Scene] RezodaSystem rezodaSystem;
    [Scene] FeatheredManager featheredManager;
    [Scene] StoneManager stoneManager;
    [Scene] UnderlineSystem underlineSystem;
    [Scene] BubbleSystem bubbleSystem;
    [Scene] FireworkSystem fireworkSystem;
    [Scene] BridgeController bridgeController;
    [Scene] GuidingController guidingController;

    /// <summary>
    /// The clips are passed by position and all have one type, so a changed order in a record must
    /// be followed here by hand; the compiler would not notice.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(underlineSystem, bubbleSystem, stoneManager, bridgeController),
        () => new IntroDependency(
            audioConfig.BackgroundAudio, audioConfig.RezodaInAudio, audioConfig.Woosh, audioConfig.IntroOne, audioConfig.IntroTwo,
            audioConfig.MakeAWord, rezodaSystem, featheredManager, stoneManager, underlineSystem, bubbleSystem,
            gameConfig.IntroConfig.TimeFeatherMove),
        () => new GamePlayDependency(
            rezodaSystem, underlineSystem, fireworkSystem, audioConfig.Wrong, audioConfig.RezodaSad, audioConfig.FireWork,
            audioConfig.Pin, audioConfig.Rope, audioConfig.WoodPart, audioConfig.ListCorrect, audioConfig.ListTap,
            bridgeController, bubbleSystem, guidingController),
        () => new EndTurnDependency(
            rezodaSystem, underlineSystem, bridgeController, fireworkSystem, audioConfig.FireWork, audioConfig.Win,
            audioConfig.RezodaOut, stoneManager),
        () => new EndGameDependency());
}
