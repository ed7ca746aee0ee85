namespace Pivran.Game.FruitJumpRope;

public sealed record InitDependency(
    List<Answer2Controller> ListAnswer2Controller, GroupFruitController GroupFruitController,
    InitDataController InitDataController, ListAnswerButtonController ListAnswerButtonController)
{
    const float LargestFont = 88, LeastFont = 76;

    /// <summary>Makes jump buttons, fruit and choices ready for the word with that index, all still unseen.</summary>
    public void PrepareWord(int index)
    {
        var word = InitDataController.ListQuestion[index];
        DebugPivran.Log(() => "InitButton");
        ListAnswerButtonController.SufferListButton();
        ListAnswerButtonController.SetUpListButton(word.TextAnswer, word.AudioAnswer);
        DebugPivran.Log(() => "InitFruit");
        GroupFruitController.SetAnimCurrent(InitDataController.FruitOf(index));
        DebugPivran.Log(() => "InitAnswer2");
        foreach (var (choice, answer) in ListAnswer2Controller.Zip(InitDataController.ListAllAnswer[index]))
            choice.SetUpButton(answer.TextAnswer, answer.IsCorrect);
        ListAnswer2Controller.ConvertAll(choice => choice.TextAnswer).ShareSmallestSize(LargestFont, LeastFont);
    }
}

public sealed class FruitJumpRopeInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Goto state Init");
        DebugPivran.Log(() => "InitDataAllTurn");
        Scene.InitDataController.Initdataturn(data.ListAnswer);
        Scene.InitDataController.DebugListAnswer();
        Scene.PrepareWord(0);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
