namespace Pivran.Game.DiamondSeeker;

public sealed record InitDependency(ListButtonAnswerController Buttons, QuestionController QuestionController);

/// <summary>Makes the picture and the words ready, off the screen.</summary>
public sealed class DiamondSeekerInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        var turn = (InitData)data!;
        Scene.Buttons.SetListButtonAnswer(turn.ListAnswerButton);
        Scene.QuestionController.SetUp(turn.ImageQuestion);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
