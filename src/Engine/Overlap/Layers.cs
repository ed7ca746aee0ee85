namespace Pivran.Engine;

/// <summary>Sets of <see cref="SceneObject.Layer"/> numbers, one bit for each.</summary>
public static class Layers
{
    /// <summary>The layer that queries pass over unless they ask for it.</summary>
    public const int NeverHit = 2;

    public const int All = ~0, Default = ~(1 << NeverHit);

    public static int Only(int layer) => 1 << layer;
}
