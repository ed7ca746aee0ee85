namespace Pivran.Game.DozurudaDerOvover;

public sealed record InitDependency(
    AudioClip BackGround, DataTurnController DataTurnController, QuestionController QuestionController,
    DragonController DragonController, ListButtonAnswerController ListButtonAnswerController);

/// <summary>Starts the music and lays out the first word, still unseen.</summary>
public sealed class DozurudaDerOvoverInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackGround, loop: true);
        DebugPivran.Log(() => "DataInit Not Null");
        var words = Scene.DataTurnController.ListMiniTurnData = data.ListMiniTurn;
        Scene.ListButtonAnswerController.SetListAnswerCurrent(words[0].ListButtonAnswer.Count);
        DebugPivran.Log(() => "Start Init Question");
        Scene.QuestionController.SetQuestion(words[0]);
        Scene.QuestionController.SetOriginalPoint();
        Scene.ListButtonAnswerController.SetListAnswer(words[0].ListButtonAnswer);
        Scene.DragonController.SetPosInitDragon();
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
