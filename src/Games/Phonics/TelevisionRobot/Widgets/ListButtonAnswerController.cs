namespace Pivran.Game.VADiz;

public sealed class ListButtonAnswerController : Component
{
    /// <summary>In milliseconds.</summary>
    const int Delay = 200;

    [Scene] List<ButtonAnswerController> buttonAnswers;

    /// <summary>Where they stand during play.</summary>
    [Scene] List<SceneObject> transforms;

    public void SetRaycastAnswers(bool isOpen) => buttonAnswers.SetOpen(isOpen);

    public void InitDataAnswers(List<Answer> answers)
    {
        foreach (var (button, answer) in buttonAnswers.Zip(answers)) button.SetAnswer(answer);
    }

    public ButtonAnswerController GetCorrectAnswer() => buttonAnswers.First(button => button.IsCorrect);

    /// <summary>They glide to their places one after another.</summary>
    public async Task MoveAnswers(CancellationToken cancel)
    {
        foreach (var (button, place) in buttonAnswers.Zip(transforms))
        {
            button.Owner.MoveTo(place.Position, 0.5f).Eased(Ease.OutCubic);
            await Wait.Milliseconds(Delay / 2, cancel);
        }

        await Wait.Milliseconds(Delay * 3, cancel);
    }

    public void ResetPositionAnswers() => buttonAnswers.ForEach(button => button.ResetPositionToOriginPos());
}
