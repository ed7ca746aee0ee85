namespace Pivran.Engine;

/// <summary>
/// On a field or property: a template value, filled from the scene file and carried over to copies.
/// On a type: a component or record that scene files may name.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class SceneAttribute : Attribute;
