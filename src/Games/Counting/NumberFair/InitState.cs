namespace Pivran.Game.ZorezudOvozove;

public sealed record InitStateDependency(
    BarQuestionController BarQuestion, ListAnswerController ListAnswer, InitConfig InitConfig, GridImageSizeController GridItems);

/// <summary>Lays a turn out while it is still unseen.</summary>
public sealed class InitState : GameState<InitStateDependency, DataTurn>
{
    protected override string LeftEarlyWarning => new StepName("InitState", "OnEnter").Canceled;

    protected override async Task Visit(DataTurn dataTurn, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        Scene.BarQuestion.SetQuestion(dataTurn.Question);
        Scene.ListAnswer.SetDataAnswer(dataTurn.ListAnswer, dataTurn.AudioNumber);

        var grid = Scene.GridItems;
        grid.SetEnableGrid(true);
        grid.SetItemCount(dataTurn.Quantity);
        grid.SetImagelistItem(dataTurn.ImageQuestion);
        grid.SetActiveItems(false);
        grid.UpdateGridCellSize();
        await Wait.Milliseconds(Scene.InitConfig.Delay500, visit);
        grid.SetEnableGrid(false);

        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
