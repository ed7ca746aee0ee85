namespace Pivran.UI.Lesson;

/// <summary>Where the mascot stands beside and on one lesson of the map.</summary>
[Scene]
public sealed class PostionZurInLesson
{
    [Scene] public SceneObject PosLeft { get; set; }
    [Scene] public SceneObject PosCenter { get; set; }
    [Scene] public SceneObject PosRight { get; set; }
}
