using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>Makes a turn of each right word, with up to two others of its entry. Unknown words are skipped.</summary>
public sealed class DizeduvOzaruvazUvurAdapter : Adapter
{
    GameModel gameModel;
    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        gameModel = ConvertToType<GameModel>(data);
        gameData = new DataConfig([.. (gameModel.Config<DataServer>().ListObjectIDWordQuestion ?? []).SelectMany(MakeTurns)]);
        if (gameData.ListTurn is []) throw new InvalidDataException("There is no word to ask for.");
    }

    public override T GetData<T>(int turn) =>
        Serve<T>(() => new PreGamePlayData(gameData.ListTurn[turn], GetMaxTurn(), gameModel.SceneCamera));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    IEnumerable<Turn> MakeTurns(QuestionServer entry)
    {
        var words = gameModel.DictionaryGameWord;
        var rights = entry.AnswerIDCorrect ?? [];
        var others = entry.ListAnswerIDWrong ?? [];
        foreach (var (id, clip) in rights.Where(words.ContainsKey).SelectPlayable(id => (id, words[id].FirstClip())))
        {
            var pool = others.Concat(rights).Where(words.ContainsKey);
            var answers = WrongWords.Beside(words[id].Text, pool, other => words[other].Text)
                .Select(other => new Answer(words[other].Text, IsCorrect: false))
                .Append(new Answer(words[id].Text, IsCorrect: true));
            yield return new Turn(clip, Chance.Shuffled(answers));
        }
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("answer_rights")] List<int>? AnswerIDCorrect,
        [JsonProperty("answer_other")] List<int>? ListAnswerIDWrong);
}
