/*
 * Opens the game once, before the first picture. Music starts in a loop, the title moves in, its
 * name is spoken to the end, and the bricks pop up. InitFinish is raised with the black cover
 * still closed, because the intro sets up its board behind it and then opens it.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.PuzzleFun;

public sealed record InitStateDependency(
    GameNameController GameName, InitConfig InitConfig, BackgroundBlackController BackgroundBlack);

/// <summary>The title sails in and is spoken; then all goes dark.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await Wait.Milliseconds(config.Delay1000, visit);
        PlayAudioHelper.PlayAudio(config.SfxBoardIn);
        await Scene.GameName.MoveIn().Await(visit);
        await PlayAudioHelper.PlayAudio(config.AudioGameName, visit);
        Scene.GameName.PopupLego();
        PlayAudioHelper.PlayAudio(config.SfxPopup);
        await Wait.Milliseconds(config.Delay1000, visit);

        await Scene.BackgroundBlack.SetAlpha(1, BackgroundBlackController.CurtainSeconds).Await(visit);
        // A Delay1000 of 1000 gives 250 ms here, the same dark pause that NextTurnState makes.
        await Wait.Milliseconds(config.Delay1000 / 4, visit);
        Scene.GameName.Owner.SetActive(false);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
