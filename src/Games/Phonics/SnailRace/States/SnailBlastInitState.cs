namespace Pivran.Game.SnailBlast;

public sealed record InitDependency(
    TitleCard LogoGame, SceneObject SpawnPoint, SnailCharacterCtrl SnailCharacterCtrl, SceneObject RectRiver, float HeightCanvas);

public sealed class SnailBlastInitState : GameState<InitDependency>
{
    /// <summary>How far below the middle of the canvas the river begins.</summary>
    const float DELTA_HIGH_RIVER = 340;

    protected override Task Visit(CancellationToken visit)
    {
        Scene.LogoGame.Owner.SetActive(true);
        Scene.SnailCharacterCtrl.Owner.Position = Scene.SpawnPoint.Position;
        Scene.RectRiver.Height = Scene.HeightCanvas / 2 - DELTA_HIGH_RIVER;
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}
