namespace Pivran.Game.ZaradorIvovez;

public sealed record InitDependency(AudioQuestionController AudioQuestionController, List<HomeController> ListHomeController);

/// <summary>Writes the turn's words on the houses. A house that is left over stays blank, and is a wrong one.</summary>
public sealed class ZaradorIvovezInitState : GameState<InitDependency, InitData>
{
    const float LargestFont = 100;

    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        DebugPivran.Log(() => "DataInit Not Null");
        Scene.AudioQuestionController.AudioQuestion = turn.Question.AudioQuestion;
        foreach (var (index, house) in Scene.ListHomeController.Index())
        {
            var label = turn.ListLabelAnswer.ElementAtOrDefault(index);
            house.IsCorrect = label is { IsCorrect: true };
            house.SetTextAnswer(label?.TextAnswer ?? "");
        }

        Scene.ListHomeController.ConvertAll(house => house.TextAnswer).ShareSmallestSize(LargestFont);
        DebugPivran.Log(() => "FinishStateInit");
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
