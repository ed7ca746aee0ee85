namespace Pivran.Game.BEPV03;

public sealed class BEPV03IntroController : TitlePanel
{
    [Scene] SceneObject robot, board;

    public void ShowCast()
    {
        robot.SetActive(true);
        board.SetActive(true);
    }
}
