using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record BESTW01EndStateObjectDependency(
    BESTW01SEndGameConfig EndGameConfig, BESTW01Guiding Guiding, ParticleEffect EffectEndGame);

public sealed class BESTW01EndState : WordGameState<BESTW01EndStateObjectDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        var (cheer, delay) = Scene.EndGameConfig;
        Scene.Guiding.ResetGuiding();
        Scene.EffectEndGame.Play();
        await Wait.Milliseconds(delay, visit);
        await PlayOver(cheer, visit);
        await Wait.Milliseconds(4 * delay, visit);
        GameEnd.Announce(celebrate: false);
    }
}
