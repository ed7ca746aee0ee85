namespace Pivran.Game.DivozUdiVovedi;

public sealed record InitDependency(
    ItemHandController ItemHandController, LetterController LetterController, ListPartController Strokes,
    InitDataController InitDataController, AudioClip AudioBackGround);

/// <summary>Picks the turn's colour, and makes letter and word ready, still unseen.</summary>
public sealed class DivozUdiVovediInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO INIT STATE");
        var turn = (InitData)data!;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.AudioBackGround, loop: true);
        var theme = Scene.InitDataController.SetUpAnswer(turn);
        Scene.ItemHandController.SetUpItem(theme);
        Scene.LetterController.InitObjectLetter(turn.Letter, theme.ColorLine);
        Scene.Strokes.Init(Scene.LetterController.Waypoints, theme.SpriteItemPoint);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
