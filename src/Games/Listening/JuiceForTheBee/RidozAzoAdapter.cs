using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.RidozAzo;

/// <summary>Makes a turn of each right word and two others of its entry. A word that cannot have two is skipped.</summary>
public sealed class RidozAzoAdapter : Adapter
{
    public const int MAX_MINITURN = 3;

    GameModel gameModel;
    DataConfig dataGamePlay;

    public override void SetData<T>(T data)
    {
        gameModel = ConvertToType<GameModel>(data);
        var entries = gameModel.Config<DataServer>().ListObjectIDWordQuestion ?? [];
        dataGamePlay = new DataConfig([.. entries.SelectMany(MakeTurns)]);
        if (dataGamePlay.ListTurn is []) throw new InvalidDataException("There is no word with two others to choose from.");
    }

    public override T GetData<T>(int turn) =>
        Serve<T>(() => new InitData(dataGamePlay.ListTurn[turn].ListMiniTurn, gameModel.SceneCamera));

    public override int GetMaxTurn() => dataGamePlay.ListTurn.Count;

    IEnumerable<Turn> MakeTurns(QuestionServer entry)
    {
        var words = gameModel.DictionaryGameWord;
        var rights = entry.AnswerIDCorrect ?? [];
        var others = entry.ListAnswerIDWrong ?? [];
        foreach (var (id, clip) in rights.Where(words.ContainsKey).SelectPlayable(id => (id, words[id].FirstClip())))
        {
            var pool = others.Concat(rights).Where(words.ContainsKey);
            var wrong = WrongWords.Beside(words[id].Text, pool, other => words[other].Text);
            if (wrong.Count < WrongWords.Count) continue;

            var answers = wrong
                .Select(other => new Answer(words[other].Text, Audio: null, IsCorrect: false))
                .Prepend(new Answer(words[id].Text, clip, IsCorrect: true))
                .ToList();
            var miniTurns = Enumerable.Range(0, MAX_MINITURN).Select(_ => new MiniTurn(clip, Chance.Shuffled(answers)));
            yield return new Turn([.. miniTurns]);
        }
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("answer_rights")] List<int>? AnswerIDCorrect,
        [JsonProperty("answer_other")] List<int>? ListAnswerIDWrong);
}
