using Pivran.Game.Helper;

namespace Pivran.Game.MightyWizard;

public sealed record MightyWizardEndGameDependency(
    PotCtrl PotCtrl, ResultTurnCtrl ResultTurnCtrl, ZurCharacterCtrl ZurCharacterCtrl, AudioClip SfxOutroExplode,
    AudioClip SfxOutroZur);

/// <summary>One spell too many: the pot boils over, and its cloud stands in for the common celebration.</summary>
public sealed class MightyWizardEndGameState : GameState<MightyWizardEndGameDependency>
{
    const float DelayZurOutro = 3, DelayOutro = 1.5f;

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.ResultTurnCtrl.UnActivePanel();
        PlayAudioHelper.PlayAudio(Scene.SfxOutroZur);
        Scene.ZurCharacterCtrl.FadeOutIconThink();
        Scene.ZurCharacterCtrl.SetAnimEnd();
        await Wait.Seconds(DelayZurOutro, visit);

        Scene.PotCtrl.SetAnimAutro();
        PlayAudioHelper.PlayAudio(Scene.SfxOutroExplode);
        await Wait.Seconds(DelayOutro, visit);

        await Scene.PotCtrl.MoveOutro().Await(visit);
        GameEnd.Announce(celebrate: false);
        DebugPivran.Log(() => "Event EndGame");
    }
}
