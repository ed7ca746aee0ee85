using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.HatchingEggs;

public sealed record EndGameStateDependency(
    EndGameConfig EndGameConfig, SceneObject BackEndGame, List<FireworkController> ListFirework,
    HandleGoodJobController HandleGoodJob, HandleListChickenController HandleListChicken);

/// <summary>The game's own ending: the chicks jump about in the yard under the praise.</summary>
public sealed class EndGameState : GameState<EndGameStateDependency>
{
    const int TIME_DELAY = 5200;

    protected override async Task Visit(CancellationToken visit)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.EndGameConfig.AudioEndGame);
        Scene.BackEndGame.SetActive(true);
        Scene.HandleListChicken.HandleAnimChickenEndGame(0.5f);
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.SfxChicken);
        Scene.HandleGoodJob.Fade();
        Scene.ListFirework[0].Scale(new(3));
        Scene.ListFirework[0].Burst(Scene.HandleGoodJob.GetPositionTextGood());
        Scene.ListFirework[1].Burst(Scene.HandleGoodJob.GetPositionTextJob());

        await Wait.Milliseconds(TIME_DELAY, visit);
        GameEnd.Announce(celebrate: false);
    }
}
