/// <summary>A place on which a <see cref="DragPiece"/> can be dropped. The check over all games aims at these.</summary>
public class DropTarget : Component
{
    /// <summary>The rectangle that drop rules measure; left out, the target's own.</summary>
    [Scene] SceneObject? dropBox;

    /// <summary>A piece lies on it.</summary>
    public bool IsUsed { get; set; }

    /// <summary>What drop rules measure, in world units.</summary>
    public Rect DropBounds => (dropBox ?? Owner).WorldBounds;
}
