using Pivran.Game.DivozUdiVovedi;

namespace Pivran.Testing;

/// <summary>Leads the drawing hand from marker to marker, and now and then lifts the finger on the way.</summary>
[PlayerOf("DivozUdiVovedi")]
public sealed class TraceTheLetterPlayer : GamePlayer
{
    protected override void Move()
    {
        if (Game.GetInChildren<ItemHandController>() is not { IsOpen: true } pen) return;
        var ahead = Game.GetInChildren<ListPartController>()!.Markers.Where(marker => !marker.IsMatch);
        var way = ahead.Take(Whim.Next(4, 16)).Select(marker => Screen.FromWorld(marker.Position)).ToList();
        Stage.Press(Screen.FromWorld(pen.Owner.Position));
        foreach (var point in way) Stage.Move(point, 0.12);
        Tell("traces");
        Stage.Step();
        Stage.Release();
    }
}
