namespace Pivran.Game.FoodDelivery;

/// <summary>The house. It decides for all mini-turns which word and which customer each window gets, and sets them up.</summary>
public sealed class InitDataController : Component
{
    const int COUNT_LAYOUT1 = 3, COUNT_LAYOUT2 = 6, COUNT_LAYOUT3 = 2, MostShuffles = 10;
    const float LargestFont = 108, LeastFont = 92;

    [Scene] List<AnswerController> listWindowAnswer;
    [Scene] List<AnimCharacterController> listAnimCharacter;
    [Scene] ListFoodController listFoodController;

    /// <summary>The foods, in the order in which they come round.</summary>
    [Scene] List<int> listIdFood;

    List<List<DataAnswer>> listMiniTurn = [];
    List<AnswerController> layout = [];

    /// <summary>The customers, in the order in which they get their food.</summary>
    List<AnimCharacterController> hungry = [];

    int previousCorrectIndex = -1;

    /// <summary>The windows that have a word in this mini-turn.</summary>
    public List<AnswerController> ListWindowCurrent { get; private set; } = [];

    public void GenerateRounds(List<DataAnswer> answers)
    {
        var count = answers.Count switch { 2 => COUNT_LAYOUT3, <= 5 => COUNT_LAYOUT1, _ => COUNT_LAYOUT2 };
        layout = count == COUNT_LAYOUT3 ? [listWindowAnswer[3], listWindowAnswer[5]] : listWindowAnswer[..count];
        listMiniTurn = answers.ConvertAll(correct => MoveCorrectOn(AddAnswer(count, answers, correct)));
        hungry = Chance.Shuffled(listAnimCharacter);
    }

    public void DebugList()
    {
        foreach (var (index, answers) in listMiniTurn.Index())
        {
            DebugPivran.Log(() => $"Round {index + 1}:{answers.Count}");
            foreach (var each in answers)
                DebugPivran.Log(() => $"  {(each.IsCorrect ? "[Correct]" : "[Wrong]")} {each.TextAnswer} - {each.TextPhonic}");
        }
    }

    /// <summary>Sets up windows and food. A window for which there is no word keeps its shutters closed.</summary>
    public void Prepare(int miniTurn)
    {
        var answers = listMiniTurn[miniTurn];
        var customer = hungry[miniTurn % hungry.Count];
        var others = new Queue<AnimCharacterController>(Chance.Shuffled(hungry.Where(each => each != customer)));
        ListWindowCurrent = layout[..answers.Count];
        listWindowAnswer.ForEach(window => window.Owner.SetActive(ListWindowCurrent.Contains(window)));
        foreach (var (window, answer) in ListWindowCurrent.Zip(answers))
            window.SetUp(answer, answer.IsCorrect ? customer : others.Dequeue());
        ListWindowCurrent.ConvertAll(window => window.TextAnswer).ShareSmallestSize(LargestFont, LeastFont);
        listFoodController.SetUpFood(listIdFood[miniTurn % listIdFood.Count], answers.First(answer => answer.IsCorrect));
    }

    public Task FadeInWords(CancellationToken cancel) =>
        Task.WhenAll(ListWindowCurrent.Select(window => window.FadeInText(1).Await(cancel)));

    static List<DataAnswer> AddAnswer(int count, List<DataAnswer> answers, DataAnswer correct)
    {
        // A word that has the sound too, though it is listed for another, would be refused: "cat" for the food "t".
        List<string> phonics = [.. answers.Select(answer => answer.TextPhonic).Distinct(WordComparer.ByText)];
        var others = answers.FindAll(answer => !WordComparer.ByText.Equals(answer.TextPhonic, correct.TextPhonic)
            && !Has(answer.TextAnswer, correct.TextPhonic, phonics));
        List<DataAnswer> chosen =
        [
            correct with { IsCorrect = true },
            .. WrongWords.Beside(correct.TextAnswer, others, other => other.TextAnswer, count: count - 1),
        ];
        if (chosen.Count < count) DebugPivran.Log(() => $"Exception: Only found {chosen.Count} valid answers.");
        return chosen;
    }

    /// <summary>The other phonics tell that "sheep" begins with sh, and so has no s.</summary>
    static bool Has(string word, string phonic, List<string> phonics) => phonic.Contains('_')
        ? new WordSounds(word, [phonic]).Spells(0)
        : new WordSounds(word, phonics).Pieces().Contains(phonic, WordComparer.ByText);

    /// <summary>Shuffles so that the right word is not in the window where the last one was.</summary>
    List<DataAnswer> MoveCorrectOn(List<DataAnswer> answers)
    {
        var index = previousCorrectIndex;
        for (var shuffles = 0; shuffles < MostShuffles && index == previousCorrectIndex; shuffles++)
        {
            answers.Shuffle();
            index = answers.FindIndex(answer => answer.IsCorrect);
        }

        previousCorrectIndex = index;
        return answers;
    }
}
