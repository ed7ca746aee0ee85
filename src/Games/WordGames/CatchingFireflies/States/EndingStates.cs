/*
 * Closes turns and the game. The next state only chooses between another init and the end; the end
 * state plays its fireworks and reports that the game is finished.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed record BERV08NextStateData(int MaxTurn, int NextTurn);

public sealed record BERV08NextStateDependency;

public sealed class BERV08NextState : GameState<BERV08NextStateDependency, BERV08NextStateData>
{
    protected override Task Visit(BERV08NextStateData data, CancellationToken visit)
    {
        var (maxTurn, nextTurn) = data;
        // Turns count from zero: with MaxTurn 3, NextTurn 2 leads to init and 3 to the end.
        var isOver = nextTurn >= maxTurn;
        DebugPivran.Log(() => isOver ? "EndGame" : "NextTurn");
        Raise(new BERV08Event(isOver ? BERV08StateEvent.END_STATE_START : BERV08StateEvent.INIT_STATE_START));
        return Task.CompletedTask;
    }
}

public sealed record BERV08EndStateDependency(BERV08ConfigAsset ConfigSO, List<ParticleEffect> FireWorks);

/// <summary>Fireworks for as long as the cheer lasts.</summary>
public sealed class BERV08EndState : GameState<BERV08EndStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        Scene.FireWorks.ForEach(firework => firework.Play());
        await PlayAudioHelper.PlayAudio(Scene.ConfigSO.yeahSfx, visit, isShareAudioSource: true);
        // Reached when the awaited cheer is over, so the clip sets the length of the show and no
        // timer has to match it.
        Scene.FireWorks.ForEach(firework => firework.Stop());
        Raise(new BERV08Event(BERV08StateEvent.GAME_PLAY_FINISH));
    }
}
