using Pivran.Game.Helper;

namespace Pivran.Game.ZerizOroRido;

public sealed record InitStateDependency(
    InitConfig InitConfig, GameNameController GameName, Image TransformBook, AnimZurController AnimZurController,
    AnimZurConfig AnimZurConfig);

/// <summary>Says the title; then the book appears and Zur jumps in.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    const float FadeSeconds = 0.5f;

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await PlayAudioHelper.PlayAudio(config.AudioGameName, visit);
        Scene.GameName.Fade(0, FadeSeconds);
        await Wait.Milliseconds(config.Delay500, visit);

        Scene.TransformBook.FadeTo(1, FadeSeconds);
        Scene.AnimZurController.JumpIn();
        PlayAudioHelper.PlayAudio(config.SfxJumpIn);
        await Wait.Milliseconds(config.Delay650, visit);
        Scene.AnimZurController.PlayAnim(Scene.AnimZurConfig.Idle, loop: true);
        Raise(new StateChanel(StateName.Status.InitFinish));
    }
}
