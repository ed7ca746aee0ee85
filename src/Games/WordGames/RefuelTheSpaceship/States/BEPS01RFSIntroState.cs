using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSIntroStateData(AudioClip? AudioSentence, bool IsSkipCTA, int CurrentTurn, int MaxTubeDrag);

public sealed record BEPS01RFSIntroStateObjectDependency(
    BEPS01RFSIntroConfig IntroConfig, BEPS01RFSSkeletonConfig SkeletonConfig, BEPS01RFSIntroNameGame IntroNameGame,
    FuelLine FuelLine, BEPS01RFSSpaceship Spaceship, ScrollInput InputScrollMap, BaseButton ButtonSkipCTA);

/// <summary>Brings ship and sentence in, reads it, and lets some tubes float off. A skip enters it anew.</summary>
public sealed class BEPS01RFSIntroState : WordGameState<BEPS01RFSIntroStateObjectDependency, BEPS01RFSIntroStateData>
{
    const float TitlePause = 0.2f, ArrivalBeforeTubes = 0.3f;

    protected override async Task Visit(BEPS01RFSIntroStateData turn, CancellationToken visit)
    {
        if (turn.IsSkipCTA)
        {
            SoundManager.Instance.StopFxOneShot();
            Scene.ButtonSkipCTA.Owner.SetActive(false);
        }
        else await Introduce(turn, visit);

        PlayOver(Scene.SkeletonConfig.sfxImpact);
        await Scene.FuelLine.Lift(turn.MaxTubeDrag, visit);
        BEPS01RFSHandleData.TriggerFinishState(BEPS01RFSState.PlayGame);
    }

    async Task Introduce(BEPS01RFSIntroStateData turn, CancellationToken visit)
    {
        var delay = Scene.IntroConfig.timeDelay;
        var isFirst = turn.CurrentTurn == 0;
        if (isFirst) await Scene.IntroNameGame.ReadAndLeave(Scene.IntroConfig.nameGame, TitlePause, visit);
        await Wait.Milliseconds(delay, visit);
        await (isFirst ? Arrive(visit) : Scene.FuelLine.SlideIn().Await(visit));
        Scene.InputScrollMap.SaveInitialPositions();
        await Wait.Milliseconds(delay, visit);
        await PlayOver(turn.AudioSentence, visit);
        if (isFirst)
        {
            Scene.ButtonSkipCTA.Owner.SetActive(true);
            await PlayOver(Chance.Pick(Scene.IntroConfig.audiosTopic), visit);
            Scene.ButtonSkipCTA.Owner.SetActive(false);
        }

        await Wait.Milliseconds(2 * delay, visit);
    }

    async Task Arrive(CancellationToken visit)
    {
        var arrival = Scene.Spaceship.Perform(Scene.SkeletonConfig.spaceshipMoveToFirstStation, visit);
        await Scene.Spaceship.UntilProgress(ArrivalBeforeTubes, visit);
        await Scene.FuelLine.SlideIn().Await(visit);
        await arrival;
    }
}
