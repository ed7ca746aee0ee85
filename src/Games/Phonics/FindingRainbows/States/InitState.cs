/*
 * Opens the game: starts the looping music, waits a second, then runs the spoken greeting beside
 * the companion's descent and hello, and raises InitFinish.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FindingRainbows;

public sealed record InitStateDependency(InitConfig InitConfig, RezodaController RezodaController);

/// <summary>Casie floats down and says hello.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    protected override StepName? LoggedAs => new("InitState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        await Wait.Milliseconds(1000, visit);

        // WhenAll waits for the slower of the two, so the next state cuts off neither the speech
        // nor the hello.
        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioGuiding, visit), ComeDown(visit));
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    async Task ComeDown(CancellationToken visit)
    {
        await Scene.RezodaController.MoveDown(seconds: 1).Await(visit);
        await Scene.RezodaController.PlayAnimationHello(visit);
    }
}
