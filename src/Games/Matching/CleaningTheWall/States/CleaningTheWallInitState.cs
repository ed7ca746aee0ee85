namespace Pivran.Game.CleaningTheWall;

public sealed record InitStateDependency(TitleCard LogoGame);

public sealed class CleaningTheWallInitState : GameState<InitStateDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        Scene.LogoGame.Owner.SetActive(true);
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}
