using Pivran.Game.BEIV01Dinosaur;

namespace Pivran.Testing;

/// <summary>Watches the rock come, and mostly jumps in time.</summary>
[PlayerOf("DinosaurRun")]
public sealed class DinosaurRunPlayer : GamePlayer
{
    /// <summary>World units before Zur.</summary>
    const float JumpingDistance = 5.5f;

    bool hasFallen;

    protected override void Move()
    {
        if (Game.GetInChildren<BEIV01UserInput>() is not { IsInput: true } zur) return;
        if (Game.GetInChildren<LoopBackGround>()?.Owner.GetInChildren<ItemGroup>() is not { } group) return;
        if (!group.WordZone.ActiveSelf) return;

        var misses = !zur.IsEndGuiding && (!hasFallen || Whim.Next(5) == 0);
        hasFallen |= misses;
        while (zur.IsInput && !zur.IsEndGuiding && (misses || Gap() > JumpingDistance)) Stage.Step();
        if (misses) return;

        Stage.Tap(Screen.Size / 2);
        Tell("jumps");

        float Gap() => group.Owner.Position.X - zur.Owner.Position.X;
    }
}
