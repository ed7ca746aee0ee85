namespace Pivran.Game.VARirerad;

public sealed record NextTurnDependency(
    ListButtonAnswerController ListAnswer, ScrollMapController ScrollMap, BossManager BossManager, ZurController ZurController,
    ShakeEffectSceneController ShakeEffect, NextTurnConfig NextTurnConfig) : ITrail;

/// <summary>Zur runs on, to the next monster or to the treasure.</summary>
public sealed class NextTurnState : TrailState<NextTurnDependency, NextTurnData>
{
    protected override async Task Visit(NextTurnData progress, CancellationToken visit)
    {
        Scene.ListAnswer.ResetDataAnswers();
        await Scene.ZurController.PlayAnimRun2(visit);
        await RunOn(visit);
        if (progress.CurrentTurn >= progress.MaxTurn)
        {
            ChangeMusic(Scene.NextTurnConfig.AudioBackground);
            Raise(new StateChannel(StateName.Status.EndGameStart));
            return;
        }

        Scene.BossManager.SetNextBossToCurrentBoss();
        await MeetBoss(visit);
        await Wait.Seconds(2 * DurationMoveEachMap, visit);
        Raise(new StateChannel(StateName.Status.InitStart));
    }
}
