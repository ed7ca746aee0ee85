namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>Fin and Ellise, who come running to cheer the finished wall.</summary>
public sealed class BERS01Animation : Component
{
    const float FinnSeconds = 2, EllieSeconds = 3;

    [Scene] SkeletonGraphic finn, ellie;
    [Scene] SceneObject finnGoal, ellieGoal;

    public void PlayAnim()
    {
        Owner.SetActive(true);
        RunTo(finn, finnGoal, FinnSeconds);
        RunTo(ellie, ellieGoal, EllieSeconds);
    }

    static void RunTo(SkeletonGraphic runner, SceneObject goal, float seconds) =>
        runner.Owner.MoveTo(goal.Position, seconds).Eased(Ease.Linear).OnComplete(() => runner.Play("celebrate", loop: true));
}
