using Pivran.Game.Helper;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record PreGamePlayStateDependency(
    SceneObject PanelTextAnswer, SceneObject TransformPanelTextAnswer, List<ButtonAnswerController> ListButtonTextAnswer,
    PreGameplayConfig PreGameplayConfig, SceneObject PointStart, SceneObject PointEnd, HandleAnimController HandleAnimController,
    Canvas CanvasGamePlay, Canvas CanvasBackground);

/// <summary>Slides the turn's words in and asks for one.</summary>
public sealed class PreGamePlayState : GameState<PreGamePlayStateDependency, PreGamePlayData>
{
    const int DELAY = 1000;
    const float SlideSeconds = 0.5f, LargestFont = 112;

    protected override async Task Visit(PreGamePlayData dataGamePlay, CancellationToken visit)
    {
        Scene.CanvasBackground.Camera = Scene.CanvasGamePlay.Camera = dataGamePlay.Camera;
        await Wait.Milliseconds(DELAY, visit);

        // Only now are the last turn's words out of sight.
        SetupPanelAnswer(dataGamePlay.TurnData.ListAnswer);
        Scene.HandleAnimController.HideArrow();
        CalculatorDistance(dataGamePlay.MaxTurn);
        await MovePanelAnswer(dataGamePlay.TurnData.AudioWord, visit);
        Raise(new StateChannel(StateName.Status.PreGamePlayFinish));
    }

    void SetupPanelAnswer(List<Answer> answers)
    {
        Scene.PanelTextAnswer.SetActive(true);
        SetupAnswer(answers);
    }

    void SetupAnswer(List<Answer> answers)
    {
        foreach (var (index, button) in Scene.ListButtonTextAnswer.Index()) button.SetupData(answers.ElementAtOrDefault(index));
        Scene.ListButtonTextAnswer[..answers.Count].ConvertAll(button => button.TextAnswer).ShareSmallestSize(LargestFont);
    }

    /// <summary>The child's runner covers the whole way in as many stages as there are turns.</summary>
    void CalculatorDistance(int maxTurn) =>
        StaticValue.TravelDistance = (Scene.PointEnd.Position.X - Scene.PointStart.Position.X) / maxTurn;

    async Task MovePanelAnswer(AudioClip? word, CancellationToken visit)
    {
        Scene.PanelTextAnswer.MoveTo(Scene.TransformPanelTextAnswer.Position, SlideSeconds).Eased(Ease.Linear);
        await PlayAudioHelper.PlayAudio(Scene.PreGameplayConfig.AudioCTATap, visit);
        await PlayAudioHelper.PlayAudio(word, visit);
    }
}
