/*
 * Gathers the scene objects and settings of the game and hands each state its own bundle of them.
 * GetStateData offers one factory for each of the five state records. Since fishesPlay and
 * fishesWait go out by reference, a state must fill and empty them in place; a new list would be
 * unknown to the others.
 */
namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed class BERV01FTSDependency : WordGameDependency<BERV01FTSConfigSO>
{
    /// <summary>The fish on the screen and those held back. The states and the shark pool all work on these two lists.</summary>
    readonly List<BERV01FTSFish> fishesPlay = [], fishesWait = [];

    [Scene] Camera? cameraGame;
    [Scene] List<BERV01FTSFish> smallFishes, bigFishes;
    [Scene] List<BERV01FTSFishSwimmingLane> laneFishes;
    [Scene] BERV01FTSSharkPooling sharkPooling;
    [Scene] SceneObject pointSharkCenter, boxCountFish, particleLayer;
    [Scene] ParticleEffect effectOutroGame;
    [Scene] BERV01IntroNameController introNameController;

    [Scene] BaseButton buttonSkipGuiding;
    [Scene] PictureHand uiGuidingHand;

    /// <summary>
    /// The records take their values by position, and the four fish lists share one type, so
    /// swapping two would still compile. sharkPooling.Owner serves as the parent of the fish.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new BERV01FTSInitStateObjectDependency(
            introNameController, boxCountFish, configSO.clickConfig, sharkPooling, smallFishes, bigFishes, fishesPlay, fishesWait,
            laneFishes, sharkPooling.Owner, configSO.introConfig),
        () => new BERV01FTSIntroStateObjectDependency(configSO.introConfig, fishesPlay),
        () => new BERV01FTSPlayStateObjectDependency(
            configSO.guidingConfig, uiGuidingHand, buttonSkipGuiding, fishesPlay, cameraGame),
        () => new BERV01FTSNextTurnStateObjectDependency(
            sharkPooling, configSO.nextTurnConfig, sharkPooling.Owner, fishesPlay, fishesWait),
        () => new BERV01FTSOutroStateObjectDependency(
            configSO.outroConfig, sharkPooling, cameraGame, sharkPooling.Owner, pointSharkCenter,
            particleLayer, effectOutroGame));
}
