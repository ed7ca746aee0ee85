using Pivran.Game.Helper;

namespace Pivran.Game.VADiz;

public sealed record InitStateDependency(InitConfig InitConfig, TelevisionController TelevisionController);

/// <summary>Says the title, which then fades with its television.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    protected override StepName? LoggedAs => new("InitState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        await PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioGameName, visit, isShareAudioSource: true);
        await Scene.TelevisionController.FadeOut(visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
