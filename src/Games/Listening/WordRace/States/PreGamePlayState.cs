using Pivran.Game.Helper;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record PreGamePlayStateDependency(
    SceneObject PanelTextAnswer, SceneObject TransformPanelTextAnswer, List<ButtonAnswerController> ListButtonTextAnswer,
    PreGameplayConfig PreGameplayConfig, SceneObject PointStart, SceneObject PointEnd, HandleAnimController HandleAnimController,
    Canvas CanvasGamePlay, Canvas CanvasBackground);

/// <summary>Slides the turn's words in and asks for one.</summary>
public sealed class PreGamePlayState : GameState<PreGamePlayStateDependency>
{
    const int DELAY = 1000;
    const float SlideSeconds = 0.5f;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var dataGamePlay = (PreGamePlayData)data!;
        Scene.CanvasBackground.Camera = Scene.CanvasGamePlay.Camera = dataGamePlay.Camera;
        await Wait.Milliseconds(DELAY, visit);

        // Only now are the last turn's words out of sight.
        SetupAnswer(dataGamePlay.TurnData.ListAnswer);
        Scene.HandleAnimController.HideArrow();
        StaticValue.TravelDistance = (Scene.PointEnd.Position.X - Scene.PointStart.Position.X) / dataGamePlay.MaxTurn;
        Scene.PanelTextAnswer.MoveTo(Scene.TransformPanelTextAnswer.Position, SlideSeconds).Eased(Ease.Linear);
        await PlayAudioHelper.PlayAudio(Scene.PreGameplayConfig.AudioCTATap, visit);
        await PlayAudioHelper.PlayAudio(dataGamePlay.TurnData.AudioWord, visit);
        Raise(new StateChannel(StateName.Status.PreGamePlayFinish));
    }

    void SetupAnswer(List<Answer> answers)
    {
        Scene.PanelTextAnswer.SetActive(true);
        foreach (var (index, button) in Scene.ListButtonTextAnswer.Index()) button.SetupData(answers.ElementAtOrDefault(index));
    }
}
