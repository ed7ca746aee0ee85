namespace Pivran.Game.WordFactory;

public sealed record InitDependency(Canvas CanvasGamePlay);

/// <summary>Gives the canvas the session's camera.</summary>
public sealed class WordFactoryInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData data, CancellationToken visit)
    {
        Scene.CanvasGamePlay.Camera = data.Camera;
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}
