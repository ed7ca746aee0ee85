namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record InitStateDependency(
    QuestionController QuestionController, ListItemController ListItemController, InitConfig InitConfig);

/// <summary>Lays a turn out while question and pictures are still out of sight.</summary>
public sealed class InitState : GameState<InitStateDependency, InitData>
{
    protected override async Task Visit(InitData data, CancellationToken visit)
    {
        var turn = data.Turn;
        Scene.ListItemController.SetRaycastListItem(false);
        SetupQuestion(turn.Question);
        SetUpData(turn.ListAnswer);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);

        await Wait.Milliseconds(Scene.InitConfig.Delay500 / 2, visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    void SetupQuestion(Question question)
    {
        Scene.QuestionController.ListAudioQuestion = question.ListAudioQuestion;
        Scene.QuestionController.ListTextQuestion = question.ListTextQuestion;
        Scene.QuestionController.SetTextQuestion();
    }

    void SetUpData(List<Answer> answers)
    {
        Scene.ListItemController.SetDataListItem(answers);
        Scene.ListItemController.SetOriginPosListItem();
    }
}
