namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed class BEPS01RFSDependency : WordGameDependency<BEPS01RFSConfigSO>
{
    [Scene] FuelLine fuelLine;
    [Scene] SpaceStation spaceStation;
    [Scene] BEPS01RFSSpaceship spaceship;
    [Scene] BEPS01RFSLoopBackground loopBackground;
    [Scene] BEPS01RFSGuiding guiding;
    [Scene] BEPS01RFSIntroNameGame introNameGame;
    [Scene] BaseButton buttonSkipCTA, buttonCatStation, buttonCatSpaceship;
    [Scene] ScrollInput inputScrollMap;

    SideControls Controls => new(inputScrollMap, guiding, buttonCatStation, buttonCatSpaceship);

    public override T GetStateData<T>() => Serve<T>(
        () => new BEPS01RFSInitStateObjectDependency(configSO, fuelLine, spaceStation, spaceship, Controls),
        () => new BEPS01RFSIntroStateObjectDependency(
            configSO.introConfig, configSO.skeletonConfig, introNameGame, fuelLine, spaceship, inputScrollMap, buttonSkipCTA),
        () => new BEPS01RFSPlayStateObjectDependency(configSO.guidingConfig, fuelLine, Controls),
        () => new BEPS01RFSClickStateObjectDependency(configSO.clickConfig, fuelLine, Controls),
        () => new BEPS01RFSDraggingStateObjectDependency(Controls),
        () => new BEPS01RFSNextTurnStateObjectDependency(
            configSO.nextTurnConfig, configSO.skeletonConfig, fuelLine, spaceStation, spaceship, loopBackground, Controls),
        () => new BEPS01RFSEndGameStateObjectDependency(
            configSO.skeletonConfig, fuelLine, spaceStation, spaceship, loopBackground));
}

/// <summary>Scrolling, the hand and the cats, which are there only while the game waits for the child.</summary>
public sealed record SideControls(
    ScrollInput InputScrollMap, BEPS01RFSGuiding Guiding, BaseButton ButtonCatStation, BaseButton ButtonCatSpaceship)
{
    public void Close()
    {
        InputScrollMap.Owner.SetActive(false);
        Guiding.ResetGuiding();
        ButtonCatStation.Enable(false);
        ButtonCatSpaceship.Enable(false);
    }
}
