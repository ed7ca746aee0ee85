namespace Pivran.Game.WhatHappenNext;

public sealed record NextTurnStateDependency(
    List<ButtonAnswerController> ListButtonAnser, TrainController TrainController, SceneObject PointOutScene,
    TelevisionController TelevisionController);

/// <summary>The train leaves. Unless that was the last turn, it is emptied and the television goes blank.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const int Delay = 1000;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        if (hasMoreTurns) await Wait.Milliseconds(Delay, visit);
        await Scene.TrainController.MoveX(Scene.PointOutScene, seconds: 1, visit);
        if (hasMoreTurns) await ClearAway(visit);
        Raise(new StateChannel(hasMoreTurns ? StateName.Status.InitFinish : StateName.Status.EndGameStart));
    }

    Task ClearAway(CancellationToken visit)
    {
        Scene.TrainController.SetBackOriginPos();
        Scene.TrainController.SetActiveAnswerCorrect(true);
        Scene.TrainController.SetActiveBoxAnswer(false);
        Scene.TelevisionController.FadeQuestion(0, seconds: 1);
        foreach (var card in Scene.ListButtonAnser)
        {
            card.Popup(0, seconds: 0.3f);
            card.Owner.SetActive(true);
        }

        return Wait.Milliseconds(Delay, visit);
    }
}
