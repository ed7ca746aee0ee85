namespace Pivran.Game.ZorezudOvozove;

/// <summary>The row of number buttons.</summary>
public sealed class ListAnswerController : Component
{
    [Scene] List<AnswerController> listAnswer;

    /// <summary>Where each button stands during play.</summary>
    [Scene] List<SceneObject> listPoint;

    /// <summary>Milliseconds between the flights of two buttons.</summary>
    [Scene] int delay = 200;

    public void SetDataAnswer(List<Answer> answers, AudioClip audioNumber)
    {
        foreach (var (place, button) in listAnswer.Index())
        {
            button.SetAnswer(answers[place].NumberAnswer);
            button.IsCorrect = answers[place].IsCorrect;
            if (button.IsCorrect) button.AudioNumber = audioNumber;
        }
    }

    public void SetRaycastAnswers(bool isActive) => listAnswer.SetOpen(isActive);

    public AnswerController? GetCorrectAnswer() => listAnswer.Find(button => button.IsCorrect);

    public void ResetAnswers() => listAnswer.ForEach(button =>
    {
        button.IsCorrect = false;
        button.AudioNumber = null;
    });

    public Task MoveAnswers(float duration, CancellationToken cancel) =>
        FlyOneByOne(listPoint.Select(point => point.Position), duration, cancel);

    public Task MoveBackAnswers(float duration, CancellationToken cancel) =>
        FlyOneByOne(listAnswer.Select(button => button.OriginPos), duration, cancel);

    async Task FlyOneByOne(IEnumerable<Vector2> places, float duration, CancellationToken cancel)
    {
        cancel.ThrowIfCancellationRequested();
        foreach (var (button, place) in listAnswer.Zip(places))
        {
            button.MoveAnswer(place, duration);
            await Wait.Milliseconds(delay, cancel);
        }
    }
}
