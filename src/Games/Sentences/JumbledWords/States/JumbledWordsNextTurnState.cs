using Pivran.Game.Helper;

namespace Pivran.Game.JumbledWords;

public sealed record NextTurnDependency(
    QuestionController QuestionController, SentenceController SentenceController, AudioClip Slide);

/// <summary>Reads the finished sentence back and, unless it was the last, slides it away.</summary>
public sealed class JumbledWordsNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override string FailureText => "NextTurnState Exception: ";

    protected override async Task Visit(NextTurnData data, CancellationToken visit)
    {
        await Scene.QuestionController.Read(Scene.SentenceController.HightLightTextEndTurn, visit);
        if (data.IsLastTurn)
        {
            DebugPivran.Log(() => "FINISH");
            await Wait.Milliseconds(1000, visit);
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        await Wait.Milliseconds(1000, visit);
        PlayAudioHelper.PlayAudio(Scene.Slide, isShareAudioSource: true);
        await Scene.SentenceController.MoveSentenceFinish().Await(visit);
        DebugPivran.Log(() => "NEXT TURN");
        await Wait.Milliseconds(500, visit);
        Raise(new StateChannel(StateName.Status.NextTurnFinish));
    }
}
