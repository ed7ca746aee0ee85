using Pivran.Game.FireFighter;

namespace Pivran.Testing;

/// <summary>Holds the finger on a fire, sometimes for too short a time.</summary>
[PlayerOf("FireFighter")]
public sealed class FireFighterPlayer : GamePlayer
{
    protected override void Move()
    {
        var house = Game.GetInChildren<HouseCtrl>()!;
        if (!house.IsCanDrag || house.GetFireNeedPullOut() is not { } fire) return;
        Stage.Press(Screen.FromWorld(fire.Owner.Position));
        Stage.Advance(0.7);
        Tell($"sprays {fire.Owner.Name}");
        Stage.Advance(Whim.Next(4) == 0 ? 0.1 : 0.9);
        Stage.Release();
    }
}
