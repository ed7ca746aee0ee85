using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.VARirerad;

/// <summary>Makes a turn of each right word, with up to two others of its entry. Unknown words are skipped.</summary>
public sealed class VARireradAdapter : Adapter
{
    /// <summary>The most turns that one entry gives.</summary>
    const int MAXTURN = 4;

    GameModel gameModel;
    DataConfig dataGame;

    public override void SetData<T>(T data)
    {
        gameModel = ConvertToType<GameModel>(data);
        dataGame = new DataConfig([.. (gameModel.Config<DataServer>().ListObjectIDWordQuestion ?? []).SelectMany(MakeTurns)]);
        if (dataGame.ListTurn is []) throw new InvalidDataException("There is no word to ask for.");
    }

    public override T GetData<T>(int turn) =>
        Serve<T>(() => new InitData(dataGame.ListTurn[turn].ListAnswer, GetMaxTurn(), gameModel.SceneCamera));

    public override int GetMaxTurn() => dataGame.ListTurn.Count;

    IEnumerable<Turn> MakeTurns(QuestionServer entry)
    {
        var words = gameModel.DictionaryGameWord;
        var rights = entry.AnswerIDCorrect?.Take(MAXTURN).ToList() ?? [];
        var others = entry.ListAnswerIDWrong ?? [];
        foreach (var (id, clip) in rights.Where(words.ContainsKey).SelectPlayable(id => (id, words[id].FirstClip())))
        {
            var pool = others.Concat(rights).Where(words.ContainsKey);
            var answers = WrongWords.Beside(words[id].Text, pool, other => words[other].Text)
                .Select(other => new AnswerData(words[other].Text, Audio: null, IsCorrect: false))
                .Append(new AnswerData(words[id].Text, clip, IsCorrect: true));
            yield return new Turn(Chance.Shuffled(answers));
        }
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("answer_rights")] List<int>? AnswerIDCorrect,
        [JsonProperty("answer_other")] List<int>? ListAnswerIDWrong);
}
