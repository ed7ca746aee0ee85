using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

/// <param name="CloseMap">The map rolls up with the sound of its opening.</param>
public sealed record FinishDependency(
    MapController MapController, AudioClip Buble, AudioClip Pop, AudioClip HeadMove, AudioClip CloseMap);

/// <summary>The map gives up its treasure and rolls up, in place of the common celebration.</summary>
public sealed class ZodaroviRizuFinishState : GameState<FinishDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        PlayAudioHelper.PlayAudio(Scene.Pop);
        Run(SoundTheClosing);
        await Scene.MapController.MapRound4(Scene.HeadMove, Scene.Buble, visit);
        GameEnd.Announce(celebrate: false);
        DebugPivran.Log(() => "Event End Game");
        DebugPivran.Log(() => "EndGame");
    }

    async Task SoundTheClosing(CancellationToken visit)
    {
        await Wait.UnscaledSeconds(2.7f, visit);
        PlayAudioHelper.PlayAudio(Scene.CloseMap);
    }
}
