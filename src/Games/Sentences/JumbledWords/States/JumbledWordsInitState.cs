namespace Pivran.Game.JumbledWords;

public sealed record InitDependency(SentenceController SentenceController, QuestionController QuestionController);

/// <summary>Builds the sentence out of sight.</summary>
public sealed class JumbledWordsInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        Scene.QuestionController.SetQuestion(turn.Sentence);
        Scene.SentenceController.ResetPos();
        Scene.SentenceController.SetImageAnswer(turn.ListImageAnswerRight);
        Scene.SentenceController.InitAllWord(Scene.QuestionController.ListWordQuestion, turn.ListTextWordRight);
        DebugPivran.Log(() => "InitFinish");
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
