namespace Pivran.Game.BuildingDemolition;

/// <summary>The nine windows, from the ground floor up.</summary>
public sealed class ListButtonAnswerController : Component
{
    const float LargestFont = 104;

    [Scene] List<ButtonAnswerController> listAnswer;

    IEnumerable<ButtonAnswerController> Unbroken => listAnswer.Where(window => !window.IsClicked);

    /// <summary>The windows beyond the words are boarded up.</summary>
    public void SetAnswersForListAnswer(List<Answer> words)
    {
        foreach (var (index, window) in listAnswer.Index()) window.SetAnswer(words.ElementAtOrDefault(index));
        listAnswer.ConvertAll(window => window.Label).ShareSmallestSize(LargestFont);
    }

    public void FadeAnswers() => listAnswer.ForEach(window => window.FadeAnswer(1, seconds: 1));

    public void SetEnableForButton(bool isOpen) => Unbroken.SetOpen(isOpen);

    public ButtonAnswerController GetAnswerCorrect() => Unbroken.First(window => window.IsCorrect);

    /// <summary>
    /// Windows are right by their text. So an earlier turn may have broken all of this turn's, and then any word will do.
    /// </summary>
    public void SetCorrectAnswers(List<Answer> rights)
    {
        var words = rights.Select(right => right.Word).ToHashSet(WordComparer.ByText);
        foreach (var window in listAnswer) window.IsCorrect = window.Answer is { } answer && words.Contains(answer.Word);
        if (Unbroken.Any(window => window.IsCorrect)) return;
        foreach (var window in Unbroken) window.IsCorrect = window.Answer is not null;
    }
}
