using Pivran.Game.Helper;

namespace Pivran.Game.HowMany;

public sealed record InitStateDependency(
    List<ButtonAnswerController> ListButtonAnswer, InitConfig InitConfig, ButtonFruitController ButtonFruit,
    SceneObject ParentButtonFruit, BarQuestionController BarQuestion, SceneObject TableFruit, GridLayout GridListFruit);

/// <summary>Prepares question and numbers, and lays the cloth picture by picture.</summary>
public sealed class InitState : GameState<InitStateDependency, InitStateData>
{
    protected override async Task Visit(InitStateData data, CancellationToken visit)
    {
        var turn = data.DataTurn;
        var config = Scene.InitConfig;
        foreach (var (button, number) in Scene.ListButtonAnswer.Zip(Chance.Shuffled(turn.Answers)))
        {
            button.SetAnswer($"{number}");
            button.IsCorrect = number == turn.AnswerCorrect;
            button.AudioAnswer = button.IsCorrect ? turn.AudioAnswer : null;
        }

        Scene.BarQuestion.SetQuestion(turn.Question, turn.AudioQuestion);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await Wait.Milliseconds(config.Delay500, visit);

        var grid = Scene.GridListFruit;
        var pictures = Chance.Shuffled(turn.ListFruit.SelectMany(kind => Enumerable.Repeat(kind, kind.Quantity)))
            .ConvertAll(CreateFruit);
        GridController.AdjustGridSpacing(Scene.TableFruit.Size, pictures.Count, grid);
        foreach (var picture in pictures)
        {
            picture.LieIn(grid.CellSize + grid.Spacing);
            picture.Fade(1);
            PlayAudioHelper.PlayAudio(config.SfxPopup);
            await Wait.Milliseconds(config.Delay200, visit);
        }

        Raise(new StateChanel(StateName.Status.InitFinish));
    }

    ButtonFruitController CreateFruit(Fruit kind)
    {
        var picture = Scene.ButtonFruit.CreateInstance(Scene.ParentButtonFruit);
        picture.SetImageFruit(kind.ImageFruit);
        picture.AudioFruit = kind.AudioFruit;
        return picture;
    }
}
