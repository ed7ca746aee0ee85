using Pivran.Game.Helper;

namespace Pivran.Game.DAVIdovizev;

public sealed record NextTurnStateDependency(
    ListButtonAnswerController ListButtonAnswerController, UFOController UFOController, NextTurnConfig NextTurnConfig);

/// <summary>The words fade; after the last turn the visitor says goodbye.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override string LeftEarlyWarning => new StepName("NextTurnState", "OnEnter").Canceled;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var delay = Scene.NextTurnConfig.Delay250;
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        await Wait.Milliseconds(delay, visit);
        Scene.ListButtonAnswerController.FadeAnswers(0, seconds: 0.25f);
        if (hasMoreTurns)
        {
            await Wait.Milliseconds(5 * delay, visit);
            Raise(new StateChannel(StateName.Status.IntroFinish));
            return;
        }

        await Wait.Milliseconds(2 * delay, visit);
        Scene.UFOController.MoveCenter(seconds: 0.5f);
        await Wait.Milliseconds(2 * delay, visit);
        await PlayAudioHelper.PlayAudio(Scene.NextTurnConfig.AudioGoodBye, visit);
        Raise(new StateChannel(StateName.Status.EndGameStart));
    }
}
