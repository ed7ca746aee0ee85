namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSDraggingStateEventData(BEPS01RFSTubeItem ObjectEvent);

public sealed record BEPS01RFSDraggingStateObjectDependency(SideControls Controls);

/// <summary>Lasts until the dropped tube asks for the next state.</summary>
public sealed class BEPS01RFSDraggingState : WordGameState<BEPS01RFSDraggingStateObjectDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.Controls.Close();
        return Task.CompletedTask;
    }
}
