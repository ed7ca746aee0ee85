using Pivran.Game.Helper;

namespace Pivran.Game.JumbledWords;

public sealed record NextTurnDependency(QuestionController Question, SentenceController Sentence, AudioClip Slide);

/// <summary>Reads the finished sentence back and, unless it was the last, slides it away.</summary>
public sealed class JumbledWordsNextTurnState : GameState<NextTurnDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        await Scene.Question.Read(Scene.Sentence.HightLightTextEndTurn, visit);
        await Wait.Milliseconds(1000, visit);
        if (((NextTurnData)data!).IsLastTurn)
        {
            DebugPivran.Log(() => "FINISH");
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        PlayAudioHelper.PlayAudio(Scene.Slide, isShareAudioSource: true);
        await Scene.Sentence.MoveSentenceFinish().Await(visit);
        DebugPivran.Log(() => "NEXT TURN");
        await Wait.Milliseconds(500, visit);
        Raise(new StateChannel(StateName.Status.NextTurnFinish));
    }
}
