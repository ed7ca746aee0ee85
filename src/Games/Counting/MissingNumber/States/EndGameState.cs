using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.NumberChallenge;

public sealed record EndGameDependency(EndGameConfig EndGameConfig);

public sealed class EndGameState : GameState<EndGameDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.SfxYeah);
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }
}
