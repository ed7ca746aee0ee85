using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsNextTurnStateData(Turn Turn, int TurnGame, int MaxTurn);

public sealed record BEPS02FlyingOwlsNextTurnStateObjectDependency(
    BEPS02FlyingOwlsIntroConfig IntroConfig, AudioClip SfxWin, BEPS02OwlConfig OwlConfig, Perch Perch, SceneObject PointSpawnOwl,
    ParticleEffect EffectEndGame, BarImageController BarImage);

/// <summary>Reads the finished sentence. The owls cheer one after the other, and fly away.</summary>
public sealed class BEPS02FlyingOwlsNextTurnState
    : GameState<BEPS02FlyingOwlsNextTurnStateObjectDependency, BEPS02FlyingOwlsNextTurnStateData>
{
    const float FlightSeconds = 2, BarSeconds = 0.5f;

    protected override async Task Visit(BEPS02FlyingOwlsNextTurnStateData data, CancellationToken visit)
    {
        var (turn, index, count) = data;
        var isLast = index >= count - 1;
        var delay = Scene.IntroConfig.miliSecondDelay;
        var owls = Scene.Perch.ListOwls;
        owls.ForEach(owl => owl.Retire());
        await Wait.Milliseconds(delay, visit);
        await Task.WhenAll(PlayOver(turn.Reading.Clip, visit), Scene.Perch.LightUp(turn.Reading, visit));
        await Wait.Milliseconds(2 * delay, visit);

        var victory = PlayOver(Scene.SfxWin, visit);
        foreach (var owl in owls)
        {
            owl.Act(Scene.OwlConfig.owlTapCorrect, then: Scene.OwlConfig.owlNormal);
            await Wait.Milliseconds(delay, visit);
        }

        if (isLast) Scene.EffectEndGame.Play();
        await victory;
        await Wait.Milliseconds(delay, visit);

        PlayEffectOwl(Scene.OwlConfig, visit);
        await Task.WhenAll(owls.Zip(Chance.Shuffled(Scene.PointSpawnOwl.Children), (owl, exit) => FlyOff(owl, exit, visit)));
        SoundManager.Instance.StopFxOneShot();
        Scene.BarImage.MoveOut(BarSeconds);
        if (!isLast) await Wait.Milliseconds(2 * delay, visit);
        TriggerFinishState(isLast ? BEPS02FlyingOwlsState.OutroGame : BEPS02FlyingOwlsState.InitData);
    }

    static async Task FlyOff(BEPS02OwlDrag owl, SceneObject exit, CancellationToken visit)
    {
        owl.Owner.MoveToFront();
        await owl.TakeOff(visit);
        await owl.Owner.MoveTo(exit.Position, FlightSeconds).Eased(Ease.OutSine).Await(visit);
        owl.Owner.SetActive(false);
    }
}
