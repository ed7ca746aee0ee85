namespace Pivran.Game.RidozAzo;

public sealed record InitStateDependency(
    BarAnswerController BarAnswer, ListAnswerController ListAnswer, BlenderController Blender, ConfigImageFruit ConfigImageFruit,
    ButtonSpeakerController SpeakerController, Canvas CanvasBackground, Canvas CanvasGamePlay);

/// <summary>Fills the slots while they are off the screen.</summary>
public sealed class InitState : GameState<InitStateDependency, InitData>
{
    protected override Task Visit(InitData dataGame, CancellationToken visit)
    {
        var answers = dataGame.ListMiniTurn[StaticValue.CurrentMiniTurn].Answers;
        Scene.CanvasBackground.Camera = Scene.CanvasGamePlay.Camera = dataGame.Camera;
        if (StaticValue.CurrentMiniTurn == 0)
        {
            var target = GetAnswerCorrect(answers);
            Scene.BarAnswer.InitData(target.Text, target.Audio);
            Scene.SpeakerController.AudioAnswer = target.Audio;
        }

        var fruit = GetFruitConfig(Scene.Blender.CurrentFruitType);
        Scene.ListAnswer.ChooseFruitForAnswers(fruit.Type);
        Scene.ListAnswer.SetDataForAnswers(fruit, answers);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }

    static Answer GetAnswerCorrect(List<Answer> answers) => answers.First(answer => answer.IsCorrect);

    FruitConfig GetFruitConfig(FruitType type) => Scene.ConfigImageFruit.ListConfigFruit.First(config => config.Type == type);
}
