using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record FinishDependency(EndgameController EndgameController, AudioClip Victory);

/// <summary>The game's own victory, in place of the common celebration.</summary>
public sealed class DozurudaDerOvoverFinishState : GameState<FinishDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        PlayAudioHelper.PlayAudio(Scene.Victory);
        await Scene.EndgameController.ActiveEndGame(visit);
        GameEnd.Announce(celebrate: false);
    }
}
