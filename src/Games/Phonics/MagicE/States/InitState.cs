namespace Pivran.Game.MagicE;

public sealed record InitStateDependency(
    GameNameController GameNameController, InitConfig InitConfig, IntroGameController IntroGameController,
    BackStarController BackStarController);

/// <summary>The title, and then the star with the e flies across the sky.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    const float RiseSeconds = 3.3f;

    protected override async Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        Scene.GameNameController.FadeGameName(1);
        Scene.BackStarController.SetPointStart();
        HandlePlayAudio.PlayAudio(Scene.InitConfig.AudioCTA);
        await Wait.Milliseconds(Scene.InitConfig.Delay1000, visit);

        Scene.GameNameController.FadeGameName(0);
        Scene.BackStarController.MoveStar(RiseSeconds);
        await Scene.IntroGameController.PlayAnimIntro(visit);
        Scene.BackStarController.SetPointEnd();
        Raise(new StateChanel(StateName.Status.InitFinish));
    }
}
