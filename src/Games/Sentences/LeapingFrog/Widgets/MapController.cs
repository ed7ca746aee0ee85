namespace Pivran.Game.LeapingFrog;

/// <summary>The endless pond behind the row. Each layer has a pace of its own.</summary>
public sealed class MapController : Component
{
    [Scene] List<EndlessScenery> layers;

    public void MoveNext(float x, float time)
    {
        foreach (var layer in layers)
        {
            layer.Owner.KillTweens();
            layer.ScrollBy(-x, time);
        }
    }
}
