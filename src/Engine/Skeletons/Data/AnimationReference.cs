using System.Diagnostics.CodeAnalysis;

namespace Pivran.Engine;

/// <summary>Names an animation of the skeleton that it is played on. In a scene file it is just the name.</summary>
public sealed record AnimationReference(string Name)
{
    [return: NotNullIfNotNull(nameof(name))]
    public static implicit operator AnimationReference?(string? name) => name == null ? null : new(name);

    [return: NotNullIfNotNull(nameof(reference))]
    public static implicit operator string?(AnimationReference? reference) => reference?.Name;

    public static AnimationReference Parse(string text) => new(text);

    public override string ToString() => Name;
}
