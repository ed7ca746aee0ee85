namespace Pivran.Game.FruitJumpRope;

/// <summary>What chance decides for a whole turn: the order of each word's choices, and its fruit.</summary>
public sealed class InitDataController : Component
{
    const int FruitCount = 7;

    List<int> listIdAnimOrg = [];

    public List<Answer> ListQuestion { get; private set; } = [];

    public List<List<Answer>> ListAllAnswer { get; private set; } = [];

    public void Initdataturn(List<Answer> words)
    {
        ListQuestion = words;
        ListAllAnswer = words.ConvertAll(word => Chance.Shuffled(
            [word with { IsCorrect = true }, .. word.ListAnswerWrong.Select(text => new Answer(text, null, []))]));
        listIdAnimOrg = Chance.Shuffled(Enumerable.Range(0, FruitCount));
    }

    public void DebugListAnswer()
    {
        foreach (var answer in ListAllAnswer.SelectMany(choices => choices))
        {
            DebugPivran.Log(() => $"TextAnswer{answer.TextAnswer}");
            DebugPivran.Log(() => $"Iscorrect{answer.IsCorrect}");
        }
    }

    /// <summary>A fruit comes again only after all the others.</summary>
    public int FruitOf(int word) => listIdAnimOrg[word % FruitCount];
}
