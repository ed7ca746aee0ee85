using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <param name="GameLifetime">Fires when the game is closed.</param>
public sealed record BERS01EndGameStateObjectDependecy(
    BERS01SoundGameConfig SoundConfig, BERS01Animation Anim, BERS01Ending End, SceneObject Cloud,
    CancellationToken GameLifetime);

public sealed class BERS01EndGameState : GameState<BERS01EndGameStateObjectDependecy>
{
    /// <summary>Its commands to Zur leave this state, so the cheering does not end with the visit.</summary>
    protected override Task Visit(CancellationToken visit) => EndGame(Scene.GameLifetime);

    async Task EndGame(CancellationToken game)
    {
        BERS01Event.Command(PivranCommand.Idle);
        Scene.Anim.PlayAnim();
        await Wait.Milliseconds(500, game);
        BERS01Event.Command(PivranCommand.Congratulations);
        Scene.End.Play().Forget();
        PlayAudioHelper.PlayAudio(Scene.SoundConfig.SfxYahoo);
        await PlayAudioHelper.PlayAudio(Scene.SoundConfig.SfxCongrat, game);
        await Wait.Milliseconds(500, game);
        Scene.Cloud.SetActive(false);
        BERS01Event.Post(BERS01Event.EndGameFinish);
    }
}
