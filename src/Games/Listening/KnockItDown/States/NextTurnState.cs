using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.BuildingDemolition;

public sealed record NextTurnStateDependency(
    BuildingController BuildingController, RuinController RuinController, DustSpineController DustSpine,
    ZurSpineController ZurSpine, NextTurnConfig NextTurnConfig, ButtonSpeakerController ButtonSpeaker);

/// <summary>Goes on to the next word; after the last, the house comes down. That is the game's own celebration.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        if (++StaticValue.CurrentTurn < maxTurn)
        {
            Raise(new StateChannel(StateName.Status.IntroFinish));
            return;
        }

        var config = Scene.NextTurnConfig;
        Scene.ButtonSpeaker.Owner.SetActive(false);
        Scene.ZurSpine.Outro();
        await Wait.Milliseconds(config.Delay1000 / 2, visit);
        Run(Collapse);
        await Wait.Milliseconds(2 * config.Delay1000, visit);
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: false);
        PlayAudioHelper.PlayAudio(config.SfxYeah);
    }

    async Task Collapse(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.NextTurnConfig.SfxSmashWall);
        PlayAudioHelper.PlayAudio(Scene.NextTurnConfig.SfxCollapsed);
        Scene.DustSpine.SetActive(true);
        Scene.BuildingController.SetActiveFloor3(false);
        Scene.RuinController.SetActive(true);
        await Scene.BuildingController.Move(seconds: 1).Await(visit);
        Scene.BuildingController.SetActive(false);
        Scene.DustSpine.Fade(0, seconds: 1);
    }
}
