namespace Pivran.Game.CompareAndContrast;

public sealed class IntroNameGameController : Component
{
    [Scene] SceneObject objectNameGame, barText, pointStartNameGame, pointStartbarText, pointEndbarText;

    /// <summary>The pieces of the name, which start without size.</summary>
    [Scene] public List<SceneObject> Parts { get; set; }

    public void MoveInBarText(float duration) => barText.MoveTo(pointEndbarText.Position, duration).Eased(Ease.InOutBack);

    public void MoveOut(float duration)
    {
        barText.MoveTo(pointStartbarText.Position, duration).Eased(Ease.InBack);
        objectNameGame.MoveTo(pointStartNameGame.Position, duration).Eased(Ease.InBack).OnComplete(() => Owner.SetActive(false));
    }
}
