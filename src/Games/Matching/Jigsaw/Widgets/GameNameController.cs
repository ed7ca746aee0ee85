namespace Pivran.Game.PuzzleFun;

/// <summary>The title, and the toy bricks that pop up around it.</summary>
public sealed class GameNameController : Component
{
    const float Seconds = 0.5f;

    [Scene] SceneObject gameName, lego, center;

    public Tween MoveIn() => gameName.MoveTo(center.Position, Seconds).Eased(Ease.Linear);

    public void PopupLego() => lego.ScaleTo(1, Seconds).Eased(Ease.Linear);
}
