using System.Diagnostics.CodeAnalysis;

namespace Pivran.Engine;

/// <summary>Something that can be destroyed while references to it remain.</summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; protected internal set; }
}

public static class EngineObjectExtensions
{
    /// <summary>Absent or destroyed. A plain null test asks for identity only.</summary>
    public static bool IsMissing([NotNullWhen(false)] this EngineObject? thing) => thing is null || thing.IsDestroyed;

    /// <summary>Lets <c>?.</c> and <c>??</c> treat the destroyed as absent.</summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing.IsMissing() ? null : thing;
}
