namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed class BERVS02JPDependency : Dependency
{
    [Scene] BERVS02JPConfigSO configSO;
    [Scene] BaseButton buttonNextGame;
    [Scene] BERVS02JPGuiding guiding;
    [Scene] SceneObject board, uICardShadow, pointCenterScale, particleLayer;
    [Scene] List<SceneObject> listPointCard, listPointZurDrop, listPointCenter;
    [Scene] List<BERVS02JPCardItem> listCardItem;
    [Scene] List<BERVS02JPCardShadow> listCardShadow;
    [Scene] Image blurMask;
    [Scene] List<ParticleEffect> fireworks;
    [Scene] IntroNameGame introNameGame;
    [Scene] List<RowLayout> layoutGroups;

    /// <summary>Zur's flights with four pages, and with three.</summary>
    [Scene] BERVS02JPFlight skeletonZur, skeletonZur2;

    public override T GetStateData<T>() => Serve<T>(
        () => new BERVS02JPInitStateObjectDependency(board, listCardItem, listCardShadow, listPointCard, listPointCenter),
        () => new BERVS02JPIntroStateObjectDependency(
            skeletonZur, skeletonZur2, layoutGroups, configSO.IntroConfig, listCardShadow, listCardItem, listPointCard,
            listPointZurDrop, introNameGame),
        () => new BERVS02JPGamePlayStateObjectDependency(configSO.GuidingConfig, listCardItem, listCardShadow, guiding),
        () => new BERVS02JPClickStateObjectDependency(
            configSO.DragConfig.SfxPaper, listCardItem, buttonNextGame, blurMask, blurMask.Owner.Require<BaseButton>(),
            pointCenterScale),
        () => new BERVS02JPDraggingStateObjectDependency(configSO.DragConfig.SfxPaper, listCardItem),
        () => new BERVS02JPDragResultStateObjectDependency(configSO.DragConfig, listCardItem),
        () => new BERVS02JPEndGameStateObjectDependency(
            configSO.EndGameConfig, uICardShadow, listPointCenter, pointCenterScale, listCardItem, particleLayer, fireworks,
            buttonNextGame));

    protected override void OnStart() => PlayBackground();

    protected override void OnPause(bool paused)
    {
        if (!paused && Owner.Get<FSMSystem>() is { IsHalted: false }) PlayBackground();
    }

    /// <summary>On the shared effect source, where the spoken title replaces it: pages are then read without music.</summary>
    void PlayBackground() => SoundCommand.Play(SoundChannel.PLAY_SOUND, configSO.IntroConfig.AudioBg, loop: true);
}
