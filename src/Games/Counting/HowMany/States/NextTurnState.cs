using Pivran.Game.Helper;

namespace Pivran.Game.HowMany;

public sealed record NextTurnStateDependency(
    List<ButtonAnswerController> ListButtonAnswer, BarQuestionController BarQuestion, NextTurnConfig NextTurnConfig,
    SceneObject TableFruit);

/// <summary>Clears the cloth and slides sign and numbers away, also after the last turn.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var config = Scene.NextTurnConfig;
        Scene.BarQuestion.SlideTo(Scene.BarQuestion.OriginPos);
        Scene.TableFruit.DestroyAllChildren();
        foreach (var button in Scene.ListButtonAnswer)
        {
            PlayAudioHelper.PlayAudio(config.SfxSlide);
            button.IsCorrect = false;
            button.SlideTo(button.OriginPos);
            await Wait.Milliseconds(config.Delay200, visit);
        }

        await Wait.Milliseconds(2 * config.Delay500, visit);
        var isOver = StaticValue.CurrentTurn >= maxTurn;
        Raise(new StateChanel(isOver ? StateName.Status.EndGameStart : StateName.Status.InitStart));
    }
}
