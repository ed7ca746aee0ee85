namespace Pivran.Game.RurazirAzEdor;

/// <summary>
/// A lane: hens come in from a point outside the screen, and run to and fro on that half of the lane. So two can share it, and
/// neither covers the other's word.
/// </summary>
public sealed class LanePoints : Component
{
    [Scene] public SceneObject OutsideLeft { get; set; }

    [Scene] public SceneObject OutsideRight { get; set; }

    [Scene] public SceneObject NearLeft { get; set; }

    [Scene] public SceneObject MiddleLeft { get; set; }

    [Scene] public SceneObject MiddleRight { get; set; }

    [Scene] public SceneObject NearRight { get; set; }
}

/// <summary>A straight run from one point to another.</summary>
public readonly record struct Route(SceneObject From, SceneObject To);
