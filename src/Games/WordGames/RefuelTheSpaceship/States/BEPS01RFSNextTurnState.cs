using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSNextTurnStateData(TimedSentence Reading, int TurnGame, int MaxTurn);

public sealed record BEPS01RFSNextTurnStateObjectDependency(
    BEPS01RFSNextTurnConfig NextTurnConfig, BEPS01RFSSkeletonConfig SkeletonConfig, FuelLine FuelLine, SpaceStation SpaceStation,
    BEPS01RFSSpaceship Spaceship, BEPS01RFSLoopBackground LoopBackground, SideControls Controls);

/// <summary>The sentence is read while the station's cat boards, and the ship flies to the next station.</summary>
public sealed class BEPS01RFSNextTurnState : WordGameState<BEPS01RFSNextTurnStateObjectDependency, BEPS01RFSNextTurnStateData>
{
    const int BeforeWordsFly = 300, LastWordBeforeScrolling = 3;
    const float StationComes = 0.66f;

    static readonly SpeedMark[] Speeds =
    [
        new(0.1f, 500), new(0.2f, 800), new(0.3f, 1100), new(0.4f, 1300), new(0.5f, 1600), new(0.6f, 1400),
        new(StationComes, 1300), new(0.7f, 1200), new(0.8f, 700), new(0.85f, 400), new(0.9f, 100), new(0.95f, 20),
    ];

    BEPS01RFSSkeletonConfig Movements => Scene.SkeletonConfig;
    ScrollInput Scroll => Scene.Controls.InputScrollMap;

    protected override async Task Visit(BEPS01RFSNextTurnStateData data, CancellationToken visit)
    {
        var (reading, turn, count) = data;
        var (praise, delay) = Scene.NextTurnConfig;
        Scene.Controls.Close();
        Scene.FuelLine.Retire();
        await Wait.Milliseconds(delay, visit);
        PlayOver(praise);
        await Task.WhenAll(Scene.SpaceStation.CallCat(Movements, visit), GatherWords(visit));
        await Task.WhenAll(
            PlayOver(reading.Clip, visit), Scene.SpaceStation.SendCatAboard(Movements, visit), LightUp(reading, visit));
        await Wait.Milliseconds(2 * delay, visit);

        string[] sitDowns = [Movements.catYellowSitInTheChair, Movements.catGraySitInTheChair, Movements.catYellowSitInTurn3];
        Scene.Spaceship.Seat(cats: turn + 1);
        await Scene.Spaceship.Perform(sitDowns[turn], visit);
        await Wait.Milliseconds(2 * delay, visit);

        var isLast = turn >= count - 1;
        Scroll.MoveBackToInitialPositions();
        Scene.FuelLine.FadeWords();
        if (turn == 0 || !isLast) await FlyToStation(turn + 1, visit);
        BEPS01RFSHandleData.TriggerFinishState(isLast ? BEPS01RFSState.EndGame : BEPS01RFSState.InitData);
    }

    async Task GatherWords(CancellationToken visit)
    {
        Scroll.MoveBackToInitialPositions();
        await Wait.Milliseconds(BeforeWordsFly, visit);
        Scene.SpaceStation.LightDisplay();
        await Scene.FuelLine.GatherWords(visit);
    }

    Task LightUp(TimedSentence reading, CancellationToken visit) => reading.LightUp((word, isLit) =>
    {
        if (visit.IsCancellationRequested) return;
        Scene.FuelLine.TubeItems[word].Light(isLit);
        if (word == LastWordBeforeScrolling && !isLit) Scroll.MoveToShowRightSide();
    }, visit);

    Task FlyToStation(int station, CancellationToken visit)
    {
        var flight = station == 1 ? Movements.spaceshipMoveToSecondStation : Movements.spaceshipMoveToThirdStation;
        return Task.WhenAll(Scene.LoopBackground.RushBy(Scene.Spaceship, flight, Speeds, visit), ChangeStations());

        async Task ChangeStations()
        {
            await Task.WhenAll(Scene.FuelLine.SlideOut(visit), Scene.SpaceStation.Leave().Await(visit));
            Scene.SpaceStation.Become(station, Movements.catIdle);
            await Scene.Spaceship.UntilProgress(StationComes, visit);
            await Scene.SpaceStation.Approach().Await(visit);
        }
    }
}
