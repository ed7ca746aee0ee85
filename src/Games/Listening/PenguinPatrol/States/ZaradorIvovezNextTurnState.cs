using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

public sealed record NextTurnDependency(
    List<HomeController> ListHomeController, AudioClip Hooray, MonsterController MonsterController,
    PanelNextTurnController PanelNextTurnController);

/// <summary>All are home. If another word follows, the field is made ready for it in the dark.</summary>
public sealed class ZaradorIvovezNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override string FailureText => "Error in OnEnter: ";

    protected override async Task Visit(NextTurnData data, CancellationToken visit)
    {
        var monster = Scene.MonsterController;
        await PlayAudioHelper.PlayAudio(Scene.Hooray, visit);
        if (data.IsLastTurn)
        {
            monster.AnimStateFinish();
            DebugPivran.Log(() => "FINISH");
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        await monster.MoveMonsterStart(seconds: 1.3f, visit);
        await Scene.PanelNextTurnController.Activepanel().Await(visit);
        monster.SetPointStart();
        Scene.ListHomeController.ForEach(house => house.SetActiveText(false));
        await Scene.PanelNextTurnController.FadeOutPanelDark().Await(visit);
        await Wait.Seconds(1, visit);
        DebugPivran.Log(() => "NEXT TURN");
        Raise(new StateChannel(StateName.Status.NextTurnFinish));
    }
}
