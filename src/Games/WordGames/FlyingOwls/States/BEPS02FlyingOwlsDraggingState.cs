namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsDraggingStateEventData(BEPS02OwlDrag ObjectEvent);

public sealed record BEPS02FlyingOwlsDraggingStateData(BEPS02FlyingOwlsDraggingStateEventData EventData);

public sealed record BEPS02FlyingOwlsDraggingStateObjectDependency(BEPS02OwlConfig OwlConfig);

/// <summary>A stray owl says its word and flutters under the finger. It asks for the next state itself.</summary>
public sealed class BEPS02FlyingOwlsDraggingState
    : GameState<BEPS02FlyingOwlsDraggingStateObjectDependency, BEPS02FlyingOwlsDraggingStateData>
{
    protected override Task Visit(BEPS02FlyingOwlsDraggingStateData data, CancellationToken visit)
    {
        var owl = data.EventData.ObjectEvent;
        owl.Act(Scene.OwlConfig.owlUserTap, then: Scene.OwlConfig.owlTapAndHold);
        GameSounds.PlayAlone(owl.DataOwl.AudioWord);
        return Task.CompletedTask;
    }
}
