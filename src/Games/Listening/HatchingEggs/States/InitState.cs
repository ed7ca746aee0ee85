using Pivran.Game.Helper;

namespace Pivran.Game.HatchingEggs;

public sealed record InitStateDependency(InitConfig InitConfig, GameNameController GameName);

/// <summary>Shows the title and says what the game is about.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        Scene.GameName.MoveIn();
        await Wait.Milliseconds(config.Delay1500, visit);
        await PlayAudioHelper.PlayAudio(config.AudioCTA, visit);
        await Wait.Milliseconds(config.Delay1000, visit);

        Scene.GameName.MoveOut();
        Raise(new StateChanel(StateName.Status.InitFinish));
    }
}
