using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RurazirAzEdor;

public sealed record EndGameDependency(SceneObject Effect, EndGameConfig EndGameConfig);

/// <summary>Confetti over the full coops, in place of the common celebration.</summary>
public sealed class EndGameState : GameState<EndGameDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        Scene.Effect.SetActive(true);
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.SfxYay);
        await Wait.Milliseconds(3500, visit);
        GameEnd.Announce(celebrate: false);
        DebugPivran.Log(() => "Event End Game");
    }
}
