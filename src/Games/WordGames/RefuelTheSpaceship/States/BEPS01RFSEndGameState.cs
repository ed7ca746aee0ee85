namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSEndGameStateObjectDependency(
    BEPS01RFSSkeletonConfig SkeletonConfig, FuelLine FuelLine, SpaceStation SpaceStation, BEPS01RFSSpaceship Spaceship,
    BEPS01RFSLoopBackground LoopBackground);

/// <summary>The flight home to Earth.</summary>
public sealed class BEPS01RFSEndGameState : WordGameState<BEPS01RFSEndGameStateObjectDependency>
{
    const int AfterLanding = 1000;

    static readonly SpeedMark[] Speeds =
    [
        new(0.1f, 600), new(0.2f, 900), new(0.25f, 1300), new(0.3f, 1600), new(0.4f, 1800), new(0.45f, 1700), new(0.5f, 1600),
        new(0.55f, 1400), new(0.6f, 1100), new(0.65f, 800), new(0.7f, 400), new(0.73f, 150), new(0.76f, 20), new(0.8f, 0),
    ];

    protected override async Task Visit(CancellationToken visit)
    {
        await Task.WhenAll(
            Scene.LoopBackground.RushBy(Scene.Spaceship, Scene.SkeletonConfig.spaceshipMoveToEarth, Speeds, visit),
            Scene.FuelLine.SlideOut(visit),
            Scene.SpaceStation.Leave().Await(visit));
        Scene.Spaceship.StayOnEarth();
        await Task.WhenAll(Wait.Milliseconds(AfterLanding, visit), Scene.Spaceship.LastSound);
        BEPS01RFSHandleData.TriggerFinishState(BEPS01RFSState.FinishGame);
    }
}
