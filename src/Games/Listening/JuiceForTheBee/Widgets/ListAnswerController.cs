namespace Pivran.Game.RidozAzo;

public sealed class ListAnswerController : Component
{
    const float LargestFont = 108;

    [Scene] List<AnswerController> listAnswer;

    public void ChooseFruitForAnswers(FruitType kind) => listAnswer.ForEach(slot => slot.ChooseFruitBasket(kind));

    public void SetDataForAnswers(FruitConfig kind, List<Answer> answers)
    {
        foreach (var (slot, answer) in listAnswer.Zip(answers))
        {
            slot.SetFruit(kind.FruitImage);
            slot.CurrentFruitBasket.Word.Value = answer.Text ?? "";
            slot.IsCorrect = answer.IsCorrect;
        }

        listAnswer.ConvertAll(slot => slot.CurrentFruitBasket.Word).ShareSmallestSize(LargestFont);
    }

    public void MoveInAnswers(float seconds) => listAnswer.ForEach(slot => slot.MoveIn(seconds));

    public void MoveOutAnswers(float seconds) => listAnswer.ForEach(slot => slot.MoveBack(seconds));

    /// <summary>A slot that was chosen wrongly stays closed.</summary>
    public void SetRaycastTargetForAnswers(bool isOpen) => listAnswer.Where(slot => !slot.IsFade).SetOpen(isOpen);

    public AnswerController GetCorrectAnswer() => listAnswer.First(slot => slot.IsCorrect);

    public void ResetDataAnswers() => listAnswer.ForEach(slot => slot.ResetDataAnswer());
}
