namespace Pivran.Engine;

/// <summary>A joint in the set-up pose. Every part of the picture has a bone of its own name, which is also its slot.</summary>
/// <param name="Pivot">Where it turns, in units from the skeleton's origin, y up.</param>
sealed record BoneData(string Name, int Parent, Vector2 Pivot)
{
    /// <summary>The far end: what swings behind, or points at a target.</summary>
    public Vector2? Tip { get; init; }

    public bool Swings { get; init; }

    /// <summary>How many times the part is drawn, evenly around its parent's pivot.</summary>
    public int Ring { get; init; } = 1;

    /// <summary>The look of the set-up pose. The plain one has the bone's own name.</summary>
    public string Look { get; init; } = Name;
}
