namespace Pivran.Game.JumbledWords;

public sealed record InitDependency(SentenceController SentenceController, QuestionController QuestionController);

public sealed class JumbledWordsInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        var turn = (InitData)data!;
        Scene.QuestionController.Sentence = turn.Sentence;
        Scene.SentenceController.InitAllWord([.. turn.Sentence.Words.Select(word => word.Word)], turn.KeyWords);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
