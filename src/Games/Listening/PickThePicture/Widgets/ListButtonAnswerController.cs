namespace Pivran.Game.ChooseAnOption;

/// <summary>
/// The row of cards. They stand in the scene's order but get their answers in the list's, so shuffling the list moves the right
/// answer about. Answers for which there is no card are left out.
/// </summary>
public sealed class ListButtonAnswerController : Component
{
    const int FewCards = 3;
    const float FewCardsScale = 1.25f;

    [Scene] List<ButtonAnswerController> listAnswer;

    /// <summary>While this is off the cards stay where they are, and can be shaken.</summary>
    public void SetEnableHorizontalAndContentSize(bool isOn)
    {
        Owner.Require<RowLayout>().Enabled = isOn;
        Owner.Require<SizeFitter>().Enabled = isOn;
    }

    /// <summary>A short row is shown larger.</summary>
    public void SetActiveAnswer(bool isActive, int from = 0)
    {
        foreach (var card in listAnswer.Skip(from)) card.Owner.SetActive(isActive);
        Owner.Scale = new(listAnswer.Count(card => card.Owner.ActiveSelf) <= FewCards ? FewCardsScale : 1);
    }

    public void SetupDataAnswer(List<Answer> answers)
    {
        foreach (var (card, answer) in listAnswer.Zip(answers))
        {
            card.SetAnswer(answer.ImageAnswer);
            card.IsCorrect = answer.IsCorrect;
        }
    }

    public void SetupBackgroundAnswer(AnswerConfig rectangle, AnswerConfig square, List<Answer> answers)
    {
        foreach (var (card, answer) in listAnswer.Zip(answers))
            card.SetIamgeBackAndMask(answer.ImageAnswer is { Size: var size } && size.X != size.Y ? rectangle : square);
    }

    public List<ButtonAnswerController> GetShuffleListButtonAnswer()
    {
        listAnswer.Shuffle();
        return listAnswer;
    }

    public void SetEnableButtonAnswer(bool isOpen) => listAnswer.SetOpen(isOpen);

    /// <summary>A card that sits this turn out may still be marked from an earlier one.</summary>
    public ButtonAnswerController GetButtonAnswerCorrect() =>
        listAnswer.First(card => card.IsCorrect && card.Owner.ActiveInHierarchy);

    public void ResetColorButtonAnswer() => listAnswer.ForEach(card => card.ClearVerdict());
}
