namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01PrepareStateObjectDependecy(
    SceneObject BrickPurpleLayer, SceneObject FirstLayerStart, SceneObject FirstLayerEnd, BERS01Pivran Pivran,
    List<BERS01Layer> Layers, BERS01AnswerList ListAnswer);

/// <summary>Two layers serve the turns in turn, one on top of the other; then the wall sinks and begins again.</summary>
public sealed class BERS01PrepareState : GameState<BERS01PrepareStateObjectDependecy, BERS01PrepareStateData>
{
    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => "Timeout");

    protected override async Task Visit(BERS01PrepareStateData turnData, CancellationToken visit)
    {
        var turn = turnData.Turn;
        var isLower = turn % 2 == 0;
        if (turn == 0) await RaiseBase(visit);
        else if (isLower) await ResetWall(visit);

        Log.Info(isLower ? $"DATA TURN {turn}" : $"DATA TURN--- {turn}");
        var layer = Scene.Layers[turn % 2];
        layer.CalculateAndSpawn(turnData);
        Scene.ListAnswer.InitData(turnData.IsThreeAnswer ? turnData.ListAns : CutToTwo(turnData.ListAns), turn);
        var fontSize = Math.Min(layer.FontSize, Scene.ListAnswer.CalculateAutoSize());
        layer.SetFontSize(fontSize);
        Scene.ListAnswer.SetFontSize(fontSize);

        var zur = Scene.Pivran;
        var start = layer.GetMovingPosition(layer.GetBrickPivran());
        if (isLower)
        {
            zur.UpdatePosition(start);
        }
        else
        {
            zur.SetDirection(start.X);
            await zur.TraverseX(start.X, visit);
        }

        zur.SetDirection(layer.GetAnswerBrickPos().X);
        zur.SetLayerFollow(layer);

        // The first command leaves this state, so the layer goes on by itself.
        BERS01Event.Command(PivranCommand.Idle);
        if (isLower) BERS01Event.Command(PivranCommand.Follow);
        var below = isLower ? Scene.BrickPurpleLayer : Scene.Layers[0].Owner;
        layer.Appear(below.Position.Y, picksUpPivran: !isLower).Forget();
        if (isLower) zur.Owner.MoveToBack();
    }

    /// <summary>The right answer stays, and the second wrong one if there is one.</summary>
    static List<GapAnswer> CutToTwo(List<GapAnswer> answers)
    {
        List<GapAnswer> kept = [.. answers];
        if (kept.Count > 2 && kept.Find(answer => !answer.IsCorrect) is { } firstWrong) kept.Remove(firstWrong);
        return [.. kept.Take(2)];
    }

    Task RaiseBase(CancellationToken visit)
    {
        Scene.BrickPurpleLayer.Position = Scene.FirstLayerStart.Position;
        Scene.BrickPurpleLayer.SetActive(true);
        return Scene.BrickPurpleLayer.MoveYTo(Scene.FirstLayerEnd.Position.Y, 1.5f).Await(visit);
    }

    async Task ResetWall(CancellationToken visit)
    {
        var zur = Scene.Pivran.Owner;
        foreach (var layer in Scene.Layers) layer.BackOriginalPos();
        Scene.BrickPurpleLayer.MoveYTo(Scene.FirstLayerStart.Position.Y, 0.5f);
        zur.MoveYTo(zur.Position.Y - Scene.Layers[1].DentaY, 0.5f).Eased(Ease.Flash);
        await Wait.Milliseconds(600, visit);
        Scene.BrickPurpleLayer.MoveYTo(Scene.FirstLayerEnd.Position.Y, 0.5f);
        await Wait.Milliseconds(600, visit);
    }
}
