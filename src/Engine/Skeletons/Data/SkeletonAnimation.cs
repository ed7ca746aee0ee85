namespace Pivran.Engine;

/// <summary>
/// A named movement of a skeleton. Its times are kept as shares of its length, so that it can be reused at any pace.
/// </summary>
public sealed class SkeletonAnimation
{
    /// <summary>Moves nothing: mixing into it leads back to the set-up pose.</summary>
    internal static readonly SkeletonAnimation Empty = new("<empty>", 0);

    internal SkeletonAnimation(string name, float duration)
    {
        Name = name;
        Duration = duration;
    }

    public string Name { get; }

    /// <summary>The length in seconds at normal speed.</summary>
    public float Duration { get; }

    /// <summary>Begins without blending: an entrance starts far from whatever came before.</summary>
    internal bool Cuts { get; set; }

    internal List<Motion> Motions { get; } = [];

    internal List<LookChange> LookChanges { get; } = [];

    /// <summary>In the order of time.</summary>
    internal List<TimedEvent> Events { get; } = [];

    public override string ToString() => Name;
}

/// <summary>A moment in an animation that code can listen for.</summary>
public sealed record SkeletonEvent(string Name, string AudioPath = "");

/// <summary>What an animation can change about a bone. From <see cref="Scale"/> on they are factors that rest at 1.</summary>
enum Channel { X, Y, Turn, Scale, Wide, Tall, Squash, Alpha }

readonly record struct Motion(int Bone, Channel Channel, Curve Curve);

/// <summary>The curve steps through the indexes of <paramref name="Looks"/>.</summary>
readonly record struct LookChange(int Bone, string[] Looks, Curve Curve);

readonly record struct TimedEvent(float Share, SkeletonEvent Event);
