using Pivran.Game.Helper;

namespace Pivran.Game.FireFighter;

public sealed record IntroStateDependency(AudioClip SfxNameGame, MaskIntroCtrl MaskIntroCtrl);

/// <summary>Says the game's name in front of the closed station door.</summary>
public sealed class FireFighterIntroState : GameState<IntroStateDependency>
{
    protected override StepName? LoggedAs => new("FireFighterIntroState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.SfxNameGame, visit);
        await Scene.MaskIntroCtrl.FadeInMask(visit);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
