namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed class BEPS02FlyingOwlsDependency : WordGameDependency<BEPS02FlyingOwlsScriptableObject>
{
    [Scene] Perch perch;
    [Scene] BarImageController barImageController;
    [Scene] LogoGameController logoGameController;
    [Scene] SceneObject pointSpawnOwl, owlLandingSpots;
    [Scene] Image backgroundFadeOut;
    [Scene] BEPS02Guiding guidingHand;
    [Scene] ParticleEffect effectEndGame;
    [Scene] LoudSpeakerController loudSpeakerController;

    public override T GetStateData<T>() => Serve<T>(
        () => new BEPS02FlyingOwlsInitStateObjectDependency(
            configSO.owlConfig, configSO.dragConfig, perch, pointSpawnOwl, logoGameController, configSO.audioLogoGame,
            barImageController),
        () => new BEPS02FlyingOwlsIntroStateObjectDependency(
            configSO.introConfig, configSO.owlConfig, perch, owlLandingSpots, barImageController, loudSpeakerController),
        () => new BEPS02FlyingOwlsPlayStateObjectDependency(configSO.guidingConfig, perch, guidingHand, loudSpeakerController),
        () => new BEPS02FlyingOwlsPlayEffectStateObjectDependency(configSO.owlConfig),
        () => new BEPS02FlyingOwlsClickStateObjectDependency(perch),
        () => new BEPS02FlyingOwlsDraggingStateObjectDependency(configSO.owlConfig),
        () => new BEPS02FlyingOwlsNextTurnStateObjectDependency(
            configSO.introConfig, configSO.dragConfig.sfxWin, configSO.owlConfig, perch, pointSpawnOwl, effectEndGame,
            barImageController),
        () => new BEPS02FlyingOwlsOutroStateObjectDependency(backgroundFadeOut));
}
