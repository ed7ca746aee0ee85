namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01IntroStateObjectDependecy;

/// <summary>Passes straight on to the first turn.</summary>
public sealed class BERS01IntroState : GameState<BERS01IntroStateObjectDependecy>
{
    protected override Task Visit(CancellationToken visit)
    {
        Raise(new BERS01Event(BERS01Event.IntroFinish));
        return Task.CompletedTask;
    }
}
