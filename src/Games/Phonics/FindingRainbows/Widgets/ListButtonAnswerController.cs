namespace Pivran.Game.FindingRainbows;

/// <summary>The four clouds.</summary>
public sealed class ListButtonAnswerController : Component
{
    [Scene] List<ButtonAnswerController> listButtonAnswer;

    public void SetAnswers(List<Answer> answers)
    {
        foreach (var (cloud, answer) in listButtonAnswer.Zip(answers))
        {
            cloud.Number = answer.Number;
            cloud.Popup(0, seconds: 0.1f); // so that it pops up in every turn, not only in the first
            cloud.IsCorrect = answer.IsCorrect;
        }
    }

    /// <summary>Sends them to their places one after another, and gives the last one time to settle.</summary>
    public async Task MoveListAnswer(List<SceneObject> places, int millisecondsApart, CancellationToken cancel)
    {
        foreach (var (cloud, place) in listButtonAnswer.Zip(places))
        {
            cloud.Move(place.Position, seconds: 1);
            await Wait.Milliseconds(millisecondsApart, cancel);
        }

        await Wait.Milliseconds(9 * millisecondsApart, cancel);
    }

    public void PopupListAnswer(float scale, float seconds) => listButtonAnswer.ForEach(cloud => cloud.Popup(scale, seconds));

    public void MoveBackListAnswer(float seconds) => listButtonAnswer.ForEach(cloud => cloud.MoveBack(seconds));

    public void SetRaycastListAnswer(bool isOpen) => listButtonAnswer.SetOpen(isOpen);

    public ButtonAnswerController GetCorrectButton() => listButtonAnswer.First(cloud => cloud.IsCorrect);
}
