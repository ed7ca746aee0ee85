namespace Pivran.Game.RadoriruZeder;

/// <summary>The answers. They wait beside the screen and run in together.</summary>
public sealed class ListSheepAnswerController : Component
{
    [Scene] List<SheepAnswerController> listSheepAnswer;
    [Scene] SceneObject pointMoveListAnswer;

    Vector2 originPos;

    public int Capacity => listSheepAnswer.Count;

    /// <summary>A sheep without an answer stays away.</summary>
    public void SetData(List<Answer> answers)
    {
        foreach (var (sheep, answer) in listSheepAnswer.Zip(answers)) sheep.SetAnswer(answer);
        foreach (var sheep in listSheepAnswer.Skip(answers.Count)) sheep.StayAway();
    }

    public void SetFontSizeForAnswer(float size) => listSheepAnswer.ForEach(sheep => sheep.SetFontSizeForAnswer(size));

    /// <summary>Those that were tried in this turn stay closed.</summary>
    public void SetRaycastTargetListAnswer(bool isOpen) => listSheepAnswer.Where(sheep => !sheep.WasTried).SetOpen(isOpen);

    public void PlayAnimationIdle() => listSheepAnswer.ForEach(sheep => sheep.PlayIdle());

    public SheepAnswerController GetSheepCorrect() => listSheepAnswer.First(sheep => sheep.IsCorrect);

    public Tween MoveListAnswer(float seconds) => Owner.MoveTo(pointMoveListAnswer.Position, seconds).Eased(Ease.Linear);

    public void ResetPositionListAnswer() => Owner.LocalPosition = originPos;

    protected override void OnWake() => originPos = Owner.LocalPosition;
}
