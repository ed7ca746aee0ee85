namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record IntroStateDependency(
    IntroConfig IntroConfig, ListItemController ListItemController, QuestionController QuestionController,
    SceneObject PointBarQuestion);

/// <summary>Pops the pictures up, brings the question in and reads it.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.ListItemController.PopupAnswers(scale: 1, seconds: 0.2f, Scene.IntroConfig.ListSfxPop, visit);
        await Scene.QuestionController.Move(Scene.PointBarQuestion.Position, 0.5f, visit);
        await Scene.QuestionController.HandlePlayAudioQuestion(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
