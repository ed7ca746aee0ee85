using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

public sealed record FinishDependency(MapController MapController, SoundConfig Sounds);

/// <summary>The map gives up its treasure and rolls up, in place of the common celebration.</summary>
public sealed class ZodaroviRizuFinishState : GameState<FinishDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        PlayAudioHelper.PlayAudio(Scene.Sounds.Pop);
        Run(SoundTheClosing);
        await Scene.MapController.MapRound4(Scene.Sounds, visit);
        GameEnd.Announce(celebrate: false);
    }

    async Task SoundTheClosing(CancellationToken visit)
    {
        await Wait.UnscaledSeconds(2.7f, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.MapOpen);
    }
}
