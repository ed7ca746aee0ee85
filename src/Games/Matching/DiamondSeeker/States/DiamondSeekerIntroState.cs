using Pivran.Game.Helper;

namespace Pivran.Game.DiamondSeeker;

public sealed record IntroDependency(
    IntroGameController IntroGameController, AudioClip AudioNameGame, AudioClip AudioCTA, AudioClip AudioEffect);

/// <summary>Before the first turn, a mole breaks a rock open while the game's name and its task are spoken.</summary>
public sealed class DiamondSeekerIntroState : GameState<IntroDependency, IntroData>
{
    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Goto Intro");
        if (data.TurnCurrent == 0) await Introduce(Scene.IntroGameController, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task Introduce(IntroGameController intro, CancellationToken visit)
    {
        await Task.WhenAll(intro.MoveTarget().Await(visit), PlayAudioHelper.PlayAudio(Scene.AudioNameGame, visit));
        intro.EffectIntro();
        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.AudioCTA, visit), PlayEffect(visit));
        await intro.HideAnimationIntro().Await(visit);
        await Wait.Seconds(0.5f, visit);
    }

    async Task PlayEffect(CancellationToken visit)
    {
        await Wait.Seconds(2.5f, visit);
        PlayAudioHelper.PlayAudio(Scene.AudioEffect);
    }
}
