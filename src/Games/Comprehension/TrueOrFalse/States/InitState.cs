using Pivran.Game.Helper;

namespace Pivran.Game.LetMakeFirework;

public sealed record InitStateDependency(
    InitConfig InitConfig, ListAnimFireworkController ListAnimFireworkController, GameNameController GameNameController,
    Curtain BackTransfer);

/// <summary>The title, under fireworks over the city.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    protected override string LeftEarlyWarning => new StepName("InitState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        PlayAudioHelper.PlayAudio(config.SfxFirework);
        await Wait.Milliseconds(config.Delay500 / 2, visit);

        PlayAudioHelper.PlayAudio(config.SfxFirework);
        Scene.ListAnimFireworkController.PlayAnimIntro();
        await Scene.GameNameController.PopupGameName(config.SfxPopups, config.SfxSlide, visit);
        await PlayAudioHelper.PlayAudio(config.AudioGameName, visit, isShareAudioSource: true);
        await Wait.Milliseconds(config.Delay500 / 2, visit);

        Scene.BackTransfer.Close();
        await Wait.Milliseconds(config.Delay500, visit);
        Scene.GameNameController.SetActiveGameName(false);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
