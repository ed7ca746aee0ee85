namespace Pivran.Game.WordFactory;

public sealed record InitDependency(Canvas CanvasGamePlay);

/// <summary>Gives the canvas the session's camera.</summary>
public sealed class WordFactoryInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        Scene.CanvasGamePlay.Camera = ((InitData)data!).Camera;
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}
