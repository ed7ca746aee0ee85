namespace Pivran.Game.BEPV03;

public sealed class BEPV03IntroController : TitlePanel
{
    [Scene] SceneObject robot, board;

    /// <summary>Shows the robot and the board.</summary>
    public void IsActiveObject()
    {
        robot.SetActive(true);
        board.SetActive(true);
    }
}
