using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

public sealed record InitDependency(
    MapController MapController, ListIlandController ListIlandController, DataButton DataButton, AnimRezoda AnimRezoda,
    SoundConfig Sounds);

/// <summary>The map shows the way to the turn's island, which is made ready behind it.</summary>
public sealed class ZodaroviRizuInitState : GameState<InitDependency>
{
    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        var turn = (InitData)data!;
        Scene.DataButton.SetDataTurn(turn);
        Scene.ListIlandController.SetIlandCurent(turn.CurrentTurn);
        Scene.AnimRezoda.Owner.Position = Scene.ListIlandController.IlandCurent.GetPointN(0);
        Scene.AnimRezoda.AnimIdle();
        if (turn.CurrentTurn == 0)
        {
            SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.Sounds.BackGroundIntro);
            await Scene.MapController.OpenMapStart(Scene.Sounds, visit);
        }
        else
        {
            ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
            PlayAudioHelper.PlayAudio(Scene.Sounds.Pop);
            await Scene.MapController.MapRound(turn.CurrentTurn + 1, Scene.Sounds, visit);
        }

        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
