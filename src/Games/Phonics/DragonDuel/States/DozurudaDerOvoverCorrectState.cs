using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record CorrectDependency(
    DragonController DragonController, ZurController ZurController, AudioClip AttackMerge, AudioClip AttackMergeLast,
    AudioClip Attack2s1, AudioClip AttackLast);

/// <summary>Zur attacks: once after a word, and three times over after the last, which sends the dragon to sleep.</summary>
public sealed class DozurudaDerOvoverCorrectState : GameState<CorrectDependency, NextTurnData>
{
    const int TIME_ATTACK = 2000, TIME_ATTACKLAST = 1000, TIME_NEXT_MINITURN = 1500;

    ZurController Zur => Scene.ZurController;

    DragonController Dragon => Scene.DragonController;

    protected override async Task Visit(NextTurnData next, CancellationToken visit)
    {
        DebugPivran.Log(() => "correct state");
        Zur.AnimZurController.AnimZurMove();
        await Wait.Milliseconds(200, visit);
        Zur.AnimVfx();
        await Wait.Milliseconds(300, visit);
        await (next.IsTurnOver ? FinalAttack(visit) : SingleAttack(visit));
        DebugPivran.Log(() => "NEXT TURN");
        Raise(new StateChannel(StateName.Status.NexTurnStart, next));
    }

    async Task SingleAttack(CancellationToken visit)
    {
        Zur.Attack3();
        PlayAudioHelper.PlayAudio(Scene.AttackMerge);
        PlayAudioHelper.PlayAudio(Scene.Attack2s1);
        Dragon.Def3();
        await Wait.Milliseconds(TIME_ATTACK, visit);
        Dragon.Def3End();
        Zur.Attack3End();
    }

    async Task FinalAttack(CancellationToken visit)
    {
        Zur.Attack1();
        PlayAudioHelper.PlayAudio(Scene.AttackMergeLast);
        PlayAudioHelper.PlayAudio(Scene.AttackLast);
        Dragon.Def1();
        await Wait.Milliseconds(TIME_ATTACKLAST, visit);
        Zur.Attack32();
        Dragon.Def3();
        await Wait.Milliseconds(TIME_ATTACKLAST, visit);
        Zur.Attack2();
        Dragon.Def2();
        await Wait.Milliseconds(TIME_ATTACKLAST, visit);

        PlayAudioHelper.PlayAudio(Scene.Attack2s1);
        Dragon.Def2End();
        await Zur.Attack2End(visit);
        await Wait.Milliseconds(TIME_NEXT_MINITURN, visit);
        Dragon.SetActiveFalseDragon();
        Zur.SetActiveFalseZur();
    }
}
