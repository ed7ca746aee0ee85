namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01CheckingStateObjectDependecy(List<BERS01Layer> Layers, BERS01AnswerList ListAnswer, BERS01Guide Guide);

/// <summary>Judges the chosen brick by its text.</summary>
public sealed class BERS01CheckingState : GameState<BERS01CheckingStateObjectDependecy>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Go to Enter Checking State");
        var (brick, turn, wrongPress, correctAns) = (BERS01CheckingStateData)data!;
        var layer = Scene.Layers[turn % 2];
        SoundManager.Instance.StopFxOneShot();
        Scene.Guide.StopGuide();
        Scene.ListAnswer.DisableTouch();
        layer.SetSyncTextCanClick(false);
        if (brick.Data.Text == correctAns)
        {
            Raise(new BERS01Event(BERS01Event.CorrectAnswer, brick.Data));
            Scene.ListAnswer.Correct(layer.GetAnswerFlyPos(), brick);
            return;
        }

        brick.Wrong(wrongPress).Forget();
        await Wait.Milliseconds(1000, visit);
        BERS01Event.Command(PivranCommand.Cry);
        BERS01Event.Post(BERS01Event.WrongAnswer, brick.Data);
    }
}
