namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed class BERV09PIBDependency : WordGameDependency<BERV09PIBConfigSO>
{
    [Scene] List<BERV09PIBRopeController> ropeControllers;
    [Scene] List<BERV09PIBPowerOutlet> powerOutlets;
    [Scene] List<BERV09PIBPicture> pictures;
    [Scene] GameNameController gameName;
    [Scene] Image backCover;
    [Scene] List<SceneObject> listContentObject;
    [Scene] RowLayout horizontalPicture, horizontalOutlet;
    [Scene] SkipHintButton buttonSkipGuiding;
    [Scene] PictureHand uiGuidingHand;
    [Scene] ParticleEffect effectOutroGame;

    public override T GetStateData<T>() => Serve<T>(
        () => new BERV09PIBInitStateObjectDependency(
            configSO.initConfig, configSO.colorLights, configSO.dragConfig, ropeControllers, powerOutlets, pictures, backCover,
            listContentObject, gameName, horizontalPicture, horizontalOutlet),
        () => new BERV09PIBIntroStateObjectDependency(configSO.introConfig, powerOutlets, pictures),
        () => new BERV09PIBPlayStateObjectDependency(
            configSO.guidingConfig, uiGuidingHand, buttonSkipGuiding, powerOutlets, pictures),
        () => new BERV09PIBNextTurnStateObjectDependency(configSO.nextTurnConfig, pictures, powerOutlets, backCover),
        () => new BERV09PIBOutroStateObjectDependency(configSO.outroConfig, pictures, effectOutroGame));
}
