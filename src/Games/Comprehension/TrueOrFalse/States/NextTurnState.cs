using Pivran.Game.Helper;

namespace Pivran.Game.LetMakeFirework;

public sealed record NextTurnStateDependency(
    ListButtonAnswerController ListButtonAnswerController, Curtain BackTransfer, SceneObject BackIntro,
    ListAnimFireworkController ListAnimFireworkController, BarQuestionController BarQuestion, SceneObject BackInGame,
    NextTurnConfig NextTurnConfig);

/// <summary>The reward for a turn: a show of fireworks over the city.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const int DELAY = 1000, BetweenBangs = 100;

    protected override string LeftEarlyWarning => new StepName("NextTurnState", "OnEnter").Canceled;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var bangs = Scene.NextTurnConfig.SfxFirework;
        StaticValue.CurrentTurn++;
        await Scene.BackTransfer.Close().Await(visit);
        PlayAudioHelper.PlayAudio(bangs);
        await Wait.Milliseconds(BetweenBangs, visit);
        PlayAudioHelper.PlayAudio(bangs);

        Scene.BackIntro.SetActive(true);
        Scene.BackInGame.SetActive(false);
        Scene.ListButtonAnswerController.ResetAnswers();
        Scene.BarQuestion.MoveBack(0.1f);
        await Scene.BackTransfer.Open().Await(visit);
        Scene.ListAnimFireworkController.PlayAnimEndTurn();
        await Wait.Seconds(bangs.Length, visit);

        if (StaticValue.CurrentTurn < maxTurn)
        {
            await Scene.BackTransfer.Close().Await(visit);
            Scene.ListAnimFireworkController.SetActiveListFireworkEndTurn(false);
            Raise(new StateChannel(StateName.Status.InitFinish));
            return;
        }

        await Wait.Milliseconds(DELAY, visit);
        Raise(new StateChannel(StateName.Status.EndGameStart));
    }
}
