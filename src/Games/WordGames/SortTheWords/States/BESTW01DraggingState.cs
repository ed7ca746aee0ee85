namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record BESTW01DraggingStateEventData(SceneObject ObjectEvent);

public sealed record BESTW01DraggingStateObjectDependency(List<BESTW01Box> ListBox);

/// <summary>Lasts until the dropped card asks for the next state.</summary>
public sealed class BESTW01DraggingState : WordGameState<BESTW01DraggingStateObjectDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.ListBox.ForEach(box => box.Enable(false));
        return Task.CompletedTask;
    }
}
