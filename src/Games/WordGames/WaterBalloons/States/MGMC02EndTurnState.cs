using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02EndTurnStateData(MGMC02AnswerButton Button, int Turn, int MaxTurn);

/// <param name="Party">Fireworks and confetti.</param>
public sealed record MGMC02EndTurnStateObjectDependency(
    CastleCast Cast, SceneObject Party, MGMC02TimingConfig TimingConfig, AudioClip CheerSfx);

/// <summary>The balloon hits. The last one wins the castle.</summary>
public sealed class MGMC02EndTurnState : GameState<MGMC02EndTurnStateObjectDependency, MGMC02EndTurnStateData>
{
    const string CastleAnimation = "0.0 - Lau dai";
    const int LastVariant = 3;

    /// <summary>A number follows: 1 and 2 take turns, and 3 drives the octopus away.</summary>
    static readonly string[] RezodaThrowAnimations =
    [
        "3.0 - Rezoda nem trung - Trai - Luot ", "3.0 - Rezoda nem trung - Giua - Luot ",
        "3.0 - Rezoda nem trung - Phai - Luot ",
    ];

    protected override async Task Visit(MGMC02EndTurnStateData data, CancellationToken visit)
    {
        var (button, turn, maxTurn) = data;
        var isLast = turn + 1 == maxTurn;
        var variant = isLast ? LastVariant : 1 + turn % 2;
        await Scene.Cast.Throw($"{RezodaThrowAnimations[(int)button.Position]}{variant}", $"hit {variant}", visit);
        if (isLast) await Celebrate(visit);
        Raise(new MGMC02GameEvent(GameEvent.NextTurn));
    }

    async Task Celebrate(CancellationToken visit)
    {
        Scene.Cast.OctopusAndCastle.Play(CastleAnimation);
        Scene.Party.SetActive(true);
        PlayAudioHelper.PlayAudio(Scene.CheerSfx, isShareAudioSource: true);
        await Scene.Cast.Rezoda.Perform("4.0 - Rezoda quay lai", visit);
        Scene.Cast.Rezoda.Play("5.1 - Rezoda vui mung - Loop", loop: true);
        await Wait.Seconds(Scene.TimingConfig.delayForEndGame, visit);
    }
}
