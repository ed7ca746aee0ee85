namespace Pivran.Game.VARirerad;

public sealed record InitDependency(
    ListButtonAnswerController ListButtonAnswer, StarBar BarStar, BossManager BossManager,
    List<ConfigAttackTurn> ListConfigAttackTurn, ZurController ZurController, Canvas CanvasBackground, Canvas CanvasGamePlay);

/// <summary>Writes the turn's words on the buttons, and the first time fits the scene to the number of turns.</summary>
public sealed class InitState : GameState<InitDependency, InitData>
{
    bool isPlayFirst;

    protected override Task Visit(InitData dataGame, CancellationToken visit)
    {
        if (!isPlayFirst)
        {
            Scene.CanvasBackground.Camera = Scene.CanvasGamePlay.Camera = dataGame.Camera;
            Scene.BossManager.InitBosses(dataGame.MaxTurn);
            Scene.BarStar.SetCount(dataGame.MaxTurn);
            HandleAttackTurnController.SetConfigAttackTurns(Scene.ListConfigAttackTurn.ForTurns(dataGame.MaxTurn));
            Scene.ZurController.SetupDieAnims(dataGame.MaxTurn);
            isPlayFirst = true;
        }

        Scene.ListButtonAnswer.InitializeData(dataGame.ListAnswerData);
        Raise(new StateChannel(StateName.Status.IntroStart));
        return Task.CompletedTask;
    }
}
