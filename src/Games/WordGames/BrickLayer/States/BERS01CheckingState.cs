namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01CheckingStateObjectDependecy(List<BERS01Layer> Layers, BERS01AnswerList ListAnswer, BERS01Guide Guide);

/// <summary>Judges the chosen brick by its text.</summary>
public sealed class BERS01CheckingState : GameState<BERS01CheckingStateObjectDependecy, BERS01CheckingStateData>
{
    protected override async Task Visit(BERS01CheckingStateData pick, CancellationToken visit)
    {
        DebugPivran.Log(() => "Go to Enter Checking State");
        var layer = Scene.Layers[pick.Turn % 2];
        SoundManager.Instance.StopFxOneShot();
        Scene.Guide.StopGuide();
        Scene.ListAnswer.DisableTouch();
        layer.SetSyncTextCanClick(false);
        if (pick.Word == pick.CorrectAns)
        {
            DebugPivran.Log(() => "correct");
            Raise(new BERS01Event(BERS01Event.CorrectAnswer, pick.DataAns));
            Scene.ListAnswer.Correct(layer.GetAnswerFlyPos(), pick.ItemInstanceId);
            return;
        }

        DebugPivran.Log(() => "wrong");
        Scene.ListAnswer.Wrong(pick.ItemInstanceId, pick.WrongPress);
        await Wait.Milliseconds(1000, visit);
        BERS01Event.Command(PivranCommand.Cry);
        BERS01Event.Post(BERS01Event.WrongAnswer, pick.DataAns);
    }
}
