using Pivran.Game.RurazirAzEdor;

namespace Pivran.Testing;

/// <summary>Reads the words, and so carries most hens to their own coop.</summary>
[PlayerOf("RurazirAzEdor")]
public sealed class ChickenCoopsPlayer : GamePlayer
{
    protected override void Move()
    {
        var hens = Controls().FindAll(control => control.Get<ChickenController>() is not null);
        if (hens.Count == 0 || Whim.Next(8) == 0)
        {
            base.Move();
            return;
        }

        var hen = Any(hens).Require<ChickenController>();
        var coop = Game.GetAllInChildren<HomeController>().First(home => home.ChickenType == hen.Type);
        if (Stage.Reach(hen.Owner) is { } point) Carry(point, Stage.PointOf(coop.Owner), hen.Owner.Name);
    }
}
