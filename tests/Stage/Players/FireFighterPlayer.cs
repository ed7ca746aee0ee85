using Pivran.Game.FireFighter;

namespace Pivran.Testing;

/// <summary>Presses on a fire, as shortly as small children do.</summary>
[PlayerOf("FireFighter")]
public sealed class FireFighterPlayer : GamePlayer
{
    protected override void Move()
    {
        var house = Game.GetInChildren<HouseCtrl>()!;
        if (!house.IsCanDrag || house.GetFireNeedPullOut() is not { } fire) return;
        Stage.Press(Screen.FromWorld(fire.Owner.Position));
        Stage.Advance(0.3);
        Tell($"sprays {fire.Owner.Name}");
        Stage.Release();
    }
}
