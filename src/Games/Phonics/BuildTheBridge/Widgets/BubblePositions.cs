namespace Pivran.Game.BuildTheBridge;

/// <summary>Its children mark the places of the bubbles, for words of that many phonics.</summary>
public sealed class BubblePositions : Component
{
    public IReadOnlyList<SceneObject> Rectangles => Owner.Children;
}
