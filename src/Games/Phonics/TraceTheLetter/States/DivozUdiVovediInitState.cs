namespace Pivran.Game.DivozUdiVovedi;

public sealed record InitDependency(
    ItemHandController ItemHandController, LetterController LetterController, ListPartController ListPartController,
    InitDataController InitDataController, AudioClip AudioBackGround, CTAController CTAController, AudioClip CTA,
    Canvas CanvasBackground, Canvas CanvasMainGame, Canvas CanvasItemHand);

/// <summary>Picks the turn's colour, and makes letter and word ready, still unseen.</summary>
public sealed class DivozUdiVovediInitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = Scene.CanvasItemHand.Camera = turn.SceneCamera;
        DebugPivran.Log(() => "GO TO INIT STATE");
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.AudioBackGround, loop: true);
        var theme = Scene.InitDataController.GetRandomNumber();
        Scene.InitDataController.SetUpAnswer(turn);
        Scene.CTAController.CtaQuestion = turn.AudioCTA ?? Scene.CTA;
        Scene.ItemHandController.SetUpItem(theme);
        Scene.LetterController.InitObjectLetter(turn.Letter, theme.ColorLine);
        Scene.LetterController.SetPosOriginal();
        Scene.ListPartController.Init(Scene.LetterController.Waypoints, theme.SpriteItemPoint);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
