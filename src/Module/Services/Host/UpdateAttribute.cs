namespace Pivran.Support;

/// <summary>Has the objects of a class updated before or after those of another one.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Method)]
public sealed class UpdateAttribute : Attribute
{
    public enum UpdatePriority { Before, After }

    public Type? Before { get; set; }

    public Type? After { get; set; }

    /// <summary>Which of <see cref="Before"/> and <see cref="After"/> counts.</summary>
    public UpdatePriority Priority { get; set; }
}
