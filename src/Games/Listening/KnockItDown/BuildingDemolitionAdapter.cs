using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.BuildingDemolition;

/// <summary>Draws up to nine words for the windows, and asks for each of them once, in another order.</summary>
public sealed class BuildingDemolitionAdapter : Adapter
{
    const int Windows = 9;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var words = model.DictionaryGameWord;
        var pairOf = (model.Config<DataServer>().ListObjectIDWordAnswer ?? []).SelectMany(entry => entry.ListAnswer ?? [])
            .DistinctBy(item => item.WordID).ToDictionary(item => item.WordID, item => item.CompareType ?? -1);
        var answers = Chance.Shuffled(pairOf.Keys).Take(Windows).Where(words.ContainsKey)
            .SelectPlayable(id => new Answer(words[id].FirstClip(), words[id].Text, id));
        if (answers is []) throw new InvalidDataException("There is no word for the windows.");

        gameData = new DataConfig(answers, Chance.Shuffled(answers.Select(asked =>
            new Turn(asked.AudioWord, asked.WordID, answers.FindAll(other => AreAlike(asked.WordID, other.WordID))))));

        bool AreAlike(int one, int other) => one == other || (pairOf[one] >= 0 && pairOf[one] == pairOf[other]);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new InitData(gameData.ListAnswer),
        () => new PreGamePlayData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    sealed record DataServer([JsonProperty("data")] List<AnswerServer>? ListObjectIDWordAnswer);

    sealed record AnswerServer([JsonProperty("answer_right")] List<AnswerConfig>? ListAnswer);

    /// <param name="CompareType">Words of one number are right for each other; below 0, or left out, a word stands alone.</param>
    sealed record AnswerConfig([JsonProperty("word")] int WordID, [JsonProperty("pair")] int? CompareType);
}
