namespace Pivran.Game.FruitJumpRope;

public sealed record InitDependency(
    List<Answer2Controller> ListAnswer2Controller, GroupFruitController GroupFruitController,
    InitDataController InitDataController, ListAnswerButtonController ListAnswerButtonController)
{
    /// <summary>Makes jump buttons, fruit and choices ready for the word with that index, all still unseen.</summary>
    public void PrepareWord(int index)
    {
        var word = InitDataController.ListQuestion[index];
        ListAnswerButtonController.SufferListButton();
        ListAnswerButtonController.SetUpListButton(word.TextAnswer, word.AudioAnswer);
        GroupFruitController.SetAnimCurrent(InitDataController.FruitOf(index));
        foreach (var (choice, answer) in ListAnswer2Controller.Zip(InitDataController.ListAllAnswer[index]))
            choice.SetUpButton(answer.TextAnswer, answer.IsCorrect);
    }
}

public sealed class FruitJumpRopeInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Goto state Init");
        Scene.InitDataController.Initdataturn(((InitData)data!).ListAnswer);
        Scene.PrepareWord(0);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
