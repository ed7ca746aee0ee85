namespace Pivran.Game.PuzzleFun;

/// <summary>The row of points to which the pieces are scattered.</summary>
public sealed class HandlePointImageController : Component
{
    [Scene] public List<SceneObject> ListPointchildImage { get; set; }
}
