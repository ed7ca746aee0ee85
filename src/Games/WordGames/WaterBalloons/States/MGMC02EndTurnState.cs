using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02EndTurnStateData(MGMC02AnswerButton Button, int Turn, int MaxTurn);

public sealed record MGMC02EndTurnStateObjectDependency(CastleCast Cast, MGMC02TimingConfig TimingConfig, AudioClip CheerSfx);

/// <summary>The balloon hits. The last one wins the castle.</summary>
public sealed class MGMC02EndTurnState : GameState<MGMC02EndTurnStateObjectDependency>
{
    const int LastVariant = 3;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var (button, turn, maxTurn) = (MGMC02EndTurnStateData)data!;
        var isLast = turn + 1 == maxTurn;
        await Scene.Cast.Hit(button.Position, isLast ? LastVariant : 1 + turn % 2, visit);
        if (isLast) await Celebrate(visit);
        Raise(new MGMC02GameEvent(GameEvent.NextTurn));
    }

    async Task Celebrate(CancellationToken visit)
    {
        Scene.Cast.OctopusAndCastle.Play("0.0 - Lau dai");
        PlayAudioHelper.PlayAudio(Scene.CheerSfx, isShareAudioSource: true);
        await Scene.Cast.Rezoda.Perform("4.0 - Rezoda quay lai", visit);
        Scene.Cast.Rezoda.Play("5.1 - Rezoda vui mung - Loop", loop: true);
        await Wait.Seconds(Scene.TimingConfig.delayForEndGame, visit);
    }
}
