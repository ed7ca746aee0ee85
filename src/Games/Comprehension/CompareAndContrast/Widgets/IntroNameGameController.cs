namespace Pivran.Game.CompareAndContrast;

/// <summary>The opening: the game's name in three pieces, which start without size, and a bar that shows the task.</summary>
public sealed class IntroNameGameController : Component
{
    const float PopUpSeconds = 0.5f;

    [Scene] SceneObject objectNameGame, part1, part2, part3, barText, pointStartNameGame, pointStartbarText, pointEndbarText;

    public Tween PopUpPart1() => PopUp(part1);

    public Tween PopUpPart2() => PopUp(part2);

    public Tween PopUpPart3() => PopUp(part3);

    public void MoveInBarText(float duration) => barText.MoveTo(pointEndbarText.Position, duration).Eased(Ease.InOutBack);

    public void MoveOutBarText(float duration) => barText.MoveTo(pointStartbarText.Position, duration).Eased(Ease.InBack);

    public void MoveOutName(float duration) =>
        objectNameGame.MoveTo(pointStartNameGame.Position, duration).Eased(Ease.InBack).OnComplete(() => Owner.SetActive(false));

    static Tween PopUp(SceneObject piece) => piece.ScaleTo(1, PopUpSeconds).Eased(Ease.OutElastic);
}
