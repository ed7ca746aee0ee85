namespace Pivran.Game.RidozAzo;

public sealed class ListAnswerController : Component
{
    [Scene] List<AnswerController> listAnswer;

    public void SetDataForAnswers(FruitConfig kind, List<Answer> answers)
    {
        foreach (var (slot, answer) in listAnswer.Zip(answers)) slot.Fill(kind, answer);
    }

    public void MoveInAnswers(float seconds) => listAnswer.ForEach(slot => slot.MoveIn(seconds));

    public void MoveOutAnswers(float seconds) => listAnswer.ForEach(slot => slot.MoveBack(seconds));

    /// <summary>A slot that was chosen wrongly stays closed.</summary>
    public void SetRaycastTargetForAnswers(bool isOpen) => listAnswer.Where(slot => !slot.IsFade).SetOpen(isOpen);

    public AnswerController GetCorrectAnswer() => listAnswer.First(slot => slot.IsCorrect);

    public void ResetDataAnswers() => listAnswer.ForEach(slot => slot.ResetDataAnswer());
}
