namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSPlayStateData(int DragCorrectCount, int MaxTubeDrag, bool IsEnableCatSpaceship);

public sealed record BEPS01RFSPlayStateObjectDependency(
    BEPS01RFSGuidingConfig GuidingConfig, FuelLine FuelLine, SideControls Controls);

/// <summary>Opens everything for the child's next touch, or notices that the line is whole.</summary>
public sealed class BEPS01RFSPlayState : WordGameState<BEPS01RFSPlayStateObjectDependency, BEPS01RFSPlayStateData>
{
    protected override Task Visit(BEPS01RFSPlayStateData data, CancellationToken visit)
    {
        var (placed, lifted, isCatAboard) = data;
        if (placed == lifted) BEPS01RFSHandleData.TriggerFinishState(BEPS01RFSState.NextTurnGame);
        else Open(isCatAboard);
        return Task.CompletedTask;
    }

    void Open(bool isCatAboard)
    {
        var controls = Scene.Controls;
        Scene.FuelLine.EnableTubes(true);
        controls.ButtonCatSpaceship.Enable(isCatAboard);
        controls.ButtonCatStation.Enable(true);

        // Another tube may have ended its flight while this one is still in the child's hand.
        if (DragPiece.Held is BEPS01RFSTubeItem { IsDragObject: true }) return;
        if (Scene.FuelLine.TubeItems.Find(tube => tube.IsDragObject) is { } adrift)
            controls.Guiding.StartGuiding(adrift, Scene.GuidingConfig);
        controls.InputScrollMap.Owner.SetActive(true);
    }
}
