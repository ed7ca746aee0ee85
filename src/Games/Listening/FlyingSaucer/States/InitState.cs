using Pivran.Game.Helper;

namespace Pivran.Game.DAVIdovizev;

public sealed record InitStateDependency(InitConfig InitConfig, GameNameController GameNameController);

/// <summary>Shows and says the title.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    const float FadeSeconds = 0.25f;

    protected override string LeftEarlyWarning => new StepName("InitState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await Wait.Milliseconds(config.Delay1000, visit);
        Scene.GameNameController.Fade(1, FadeSeconds);
        await PlayAudioHelper.PlayAudio(config.AudioGameName, visit, isShareAudioSource: true);
        Scene.GameNameController.Fade(0, FadeSeconds);
        await Wait.Milliseconds(config.Delay1000 / 4, visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
