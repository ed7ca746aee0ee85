namespace Pivran.Game.LeapingFrog;

/// <summary>An island, measured in slices of its width.</summary>
public sealed class SpaceLandController : Component
{
    const int AMOUNT_SLICE = 6, MULTIPLE = 2;

    public float SizeX => Owner.Width;

    /// <summary>One slice, in world units.</summary>
    public float GetSpace() => Owner.WorldBounds.Width / AMOUNT_SLICE;

    /// <summary>Where the frog lands on it.</summary>
    public Vector2 GetFirstSlicePosition() => Owner.Position - new Vector2(MULTIPLE * GetSpace(), 0);
}
