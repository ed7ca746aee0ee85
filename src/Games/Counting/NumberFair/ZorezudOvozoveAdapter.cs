using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ZorezudOvozove;

/// <summary>Makes one turn of each word of each entry, with wrong numbers and a button order of its own.</summary>
public sealed class ZorezudOvozoveAdapter : Adapter
{
    const int countWhileMax = 1000, countFakeAnswersMax = 3, minNumberRandom = 1, maxNumberRandom = 9;

    [Scene] ConfigResourceGame configResourceGame;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var entries = model.Config<DataServer>().ListAnswerServer ?? [];

        gameData = new DataConfig(
            [.. entries.SelectMany(entry => model.Words(entry.ListAnswerID, word => MakeTurn(entry.Question, word)))]);
        if (GetMaxTurn() == 0) throw new InvalidDataException("There is nothing to count.");
    }

    public override T GetData<T>(int turn) => Serve<T>(() =>
    {
        var (picture, quantity, text, answers, clip) = gameData.ListTurn[turn];
        return new DataTurn(text, picture, quantity, answers, clip);
    });

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    public string GetNumber(int index) => configResourceGame.ListNumber[index - 1].Number;

    public AudioClip GetAudioNumber(int index) => configResourceGame.ListAudioNumber[index - 1].Audio;

    static List<Answer> DrawAnswers(int right)
    {
        var wrong = Enumerable.Range(0, countWhileMax).Select(_ => Chance.Range(minNumberRandom, maxNumberRandom + 1))
            .Where(number => number != right).Distinct().Take(countFakeAnswersMax);
        return Chance.Shuffled<Answer>([new($"{right}", true), .. wrong.Select(number => new Answer($"{number}", false))]);
    }

    Turn MakeTurn(int quantity, GameWord word) => quantity >= 1 && quantity <= configResourceGame.ListNumber.Count
        ? new Turn(word.FirstPicture(), quantity, GetNumber(quantity), DrawAnswers(quantity), GetAudioNumber(quantity))
        : throw new InvalidDataException($"The game cannot count to {quantity}.");

    sealed record DataServer([JsonProperty("data")] List<AnswerServer>? ListAnswerServer);

    sealed record AnswerServer([JsonProperty("number_question")] int Question, [JsonProperty("answer")] List<int>? ListAnswerID);
}
