using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsIntroStateData(Turn Turn, bool IsNextTurn);

public sealed record BEPS02FlyingOwlsIntroStateObjectDependency(
    BEPS02FlyingOwlsIntroConfig IntroConfig, BEPS02OwlConfig OwlConfig, Perch Perch, SceneObject OwlLandingSpots,
    BarImageController BarImage, LoudSpeakerController LoudSpeakerController);

/// <summary>Seats the sentence with some of its owls astray, and reads it. The first turn also says what to do.</summary>
public sealed class BEPS02FlyingOwlsIntroState : GameState<BEPS02FlyingOwlsIntroStateObjectDependency, BEPS02FlyingOwlsIntroStateData>
{
    const int BeforeBar = 500;

    /// <summary>Owls that stand in one row do not cover each other. The second row is for the sixth and later ones.</summary>
    const int SpotsInRow = 5;

    const float BarSeconds = 0.5f, FlightSeconds = 2;

    public override void OnExit()
    {
        base.OnExit();
        SoundManager.Instance.StopFx();
    }

    protected override async Task Visit(BEPS02FlyingOwlsIntroStateData data, CancellationToken visit)
    {
        var (turn, isNextTurn) = data;
        var (instructions, delay) = Scene.IntroConfig;
        await Wait.Milliseconds(BeforeBar, visit);
        await Scene.BarImage.MoveIn(BarSeconds).Await(visit);
        await SeatOwls(isNextTurn, visit);
        SoundManager.Instance.StopFxOneShot();
        await Wait.Milliseconds(delay, visit);

        Scene.LoudSpeakerController.AudioQuestion = turn.Reading.Clip;
        if (turn.Reading.Clip is null) DebugPivran.Log(() => "AudioQuestion NULL");
        await Task.WhenAll(PlayAlone(turn.Reading.Clip, visit), Scene.Perch.LightUp(turn.Reading, visit));
        await Wait.Milliseconds(2 * delay, visit);

        Scene.Perch.EnableOwls(true);
        if (!isNextTurn) await PlayAlone(Chance.Pick(instructions), visit);
        TriggerFinishState(BEPS02FlyingOwlsState.PlayGame);
    }

    Task SeatOwls(bool isNextTurn, CancellationToken visit)
    {
        var spots = new Queue<SceneObject>(Scene.OwlLandingSpots.Children.Chunk(SpotsInRow).SelectMany(Chance.Shuffled));
        var gaps = Scene.Perch.OpenPlaces();
        PlayEffectOwl(Scene.OwlConfig, visit);
        return Task.WhenAll(Scene.Perch.ListOwls.Select(Seat));

        async Task Seat(BEPS02OwlDrag owl)
        {
            if (owl.DataOwl.IsJumpDown) owl.Stray(gaps, home: spots.Dequeue().Position);
            var goal = owl.IsDragObject ? owl.Home : owl.Place.Owner.Position;
            if (!owl.IsDragObject && !isNextTurn)
            {
                owl.Owner.Position = goal;
                owl.Loop(Scene.OwlConfig.owlNormal);
                return;
            }

            await owl.Owner.MoveTo(goal, FlightSeconds).Eased(Ease.InOutSine).Await(visit);
            await owl.Land(visit);
        }
    }
}
