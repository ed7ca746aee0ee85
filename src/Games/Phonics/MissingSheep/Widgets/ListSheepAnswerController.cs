namespace Pivran.Game.RadoriruZeder;

/// <summary>The answers. They wait beside the screen and run in together.</summary>
public sealed class ListSheepAnswerController : Component
{
    [Scene] List<SheepAnswerController> listSheepAnswer;
    [Scene] SceneObject pointMoveListAnswer;

    Vector2 originPos;

    public List<SheepAnswerController> Sheep => listSheepAnswer;

    public void SetData(List<Answer> answers)
    {
        foreach (var (sheep, answer) in Sheep.Zip(answers)) sheep.SetAnswer(answer);
    }

    public SheepAnswerController GetSheepCorrect() => Sheep.First(sheep => sheep.IsCorrect);

    public Tween MoveListAnswer(float seconds) => Owner.MoveTo(pointMoveListAnswer.Position, seconds).Eased(Ease.Linear);

    public void ResetPositionListAnswer() => Owner.LocalPosition = originPos;

    protected override void OnWake() => originPos = Owner.LocalPosition;
}
