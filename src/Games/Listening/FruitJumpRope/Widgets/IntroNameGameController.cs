namespace Pivran.Game.FruitJumpRope;

public sealed class IntroNameGameController : Component
{
    [Scene] SceneObject nameGame, icon1, icon2, pointStart, pointOut;

    public void InitIconNameGame()
    {
        icon1.Scale = icon2.Scale = Vector2.Zero;
        nameGame.Position = pointStart.Position;
        nameGame.SetActive(true);
    }

    public void PopUpIcon1() => PopUp(icon1);

    public void PopUpIcon2() => PopUp(icon2);

    public Tween MoveOut() =>
        nameGame.MoveTo(pointOut.Position, 1).Eased(Ease.InBack).OnComplete(() => nameGame.SetActive(false));

    static void PopUp(SceneObject icon) => icon.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
}
