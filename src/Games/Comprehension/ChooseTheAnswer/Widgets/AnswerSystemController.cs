using PivranBase.Firework;

namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>The column of answers.</summary>
public sealed class AnswerSystemController : Component
{
    const float LargestFont = 80;

    [Scene] List<AnswerController> listAnswerController;
    [Scene] List<SceneObject> listpointAnswer;
    [Scene] SceneObject pointCenter;
    [Scene] FireworkController fireworkLeftController, fireworkRightController;

    /// <summary>Those in use in this turn, from top to bottom.</summary>
    public List<AnswerController> ListAnswerCurrent { get; private set; } = [];

    public void SetData(List<Answer> answers)
    {
        ListAnswerCurrent = listAnswerController[..answers.Count];
        foreach (var slot in listAnswerController) slot.Owner.SetActive(ListAnswerCurrent.Contains(slot));
        foreach (var (slot, answer) in ListAnswerCurrent.Zip(answers)) slot.SetData(answer);
        ListAnswerCurrent.ConvertAll(answer => answer.Label).ShareSmallestSize(LargestFont);
        MoveOut();
    }

    public AnswerController GetRightAnswer() => ListAnswerCurrent.First(answer => answer.IsCorrect);

    public void SetFirework(AnswerController answer)
    {
        var (left, right) = answer.GetPositionFirework();
        fireworkLeftController.Burst(left);
        fireworkRightController.Burst(right);
    }

    /// <summary>Ends at once if there is no wrong answer.</summary>
    public Task FadeOurAnswerWrong(float duration, CancellationToken cancel) => Task.WhenAll(
        ListAnswerCurrent.Where(answer => !answer.IsCorrect).Select(answer => answer.PopOut(duration).Await(cancel)));

    public Tween MoveToCenter(float duration) => GetRightAnswer().Owner.MoveTo(pointCenter.Position, duration);

    /// <summary>Puts every answer back at its place, unseen.</summary>
    public void MoveOut()
    {
        foreach (var (answer, point) in ListAnswerCurrent.Zip(listpointAnswer))
        {
            DebugPivran.Log(() => "setOriginalPos");
            answer.Owner.Position = point.Position;
            answer.Owner.Scale = Vector2.Zero;
            answer.SetOriginalPos();
        }
    }
}
