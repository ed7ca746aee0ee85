namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>Two groups of friends, of which one comes up to cheer. Each friend loops the movement given in the scene.</summary>
public sealed class AnimCorrectController : Component
{
    [Scene] SceneObject animCorrect, pointStart, pointEnd, anim1, anim2;

    public void RandomAnimCorrect(float duration)
    {
        var isSecond = Chance.Range(0, 2) == 1;
        anim1.SetActive(!isSecond);
        anim2.SetActive(isSecond);
        animCorrect.Position = pointStart.Position;
        animCorrect.MoveTo(pointEnd.Position, duration);
    }

    public void MoveOut(float duration) => animCorrect.MoveTo(pointStart.Position, duration).OnComplete(() =>
    {
        anim1.SetActive(false);
        anim2.SetActive(false);
    });
}
