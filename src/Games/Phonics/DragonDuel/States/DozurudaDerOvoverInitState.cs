namespace Pivran.Game.DozurudaDerOvover;

public sealed record InitDependency(
    DragonController DragonController, DataTurnController DataTurnController,
    ListButtonAnswerController ListButtonAnswerController, QuestionController QuestionController, ConfigSound Sounds);

/// <summary>Starts the music and lays out the first word, still unseen.</summary>
public sealed class DozurudaDerOvoverInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.Sounds.Background, loop: true);
        var words = Scene.DataTurnController.ListMiniTurnData = ((InitData)data!).ListMiniTurn;
        Scene.QuestionController.SetQuestion(words[0]);
        Scene.ListButtonAnswerController.SetListAnswer(words[0].ListButtonAnswer);
        Scene.DragonController.SetPosInitDragon();
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
