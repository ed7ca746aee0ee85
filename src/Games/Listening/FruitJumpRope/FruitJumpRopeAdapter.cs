using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FruitJumpRope;

/// <summary>The words of all entries make one turn.</summary>
public sealed class FruitJumpRopeAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        List<Answer> words =
            [.. (model.Config<DataServer>().ListDataTurnServer ?? []).SelectMany(entry => WordsOf(entry, model))];
        return words.Count == 0 ? [] : [new Turn(words)];
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData([.. turn.ListWord]));

    static IEnumerable<Answer> WordsOf(DataTurnServer entry, GameModel model)
    {
        var asked = model.Words(entry.ListIDWordQuestion, word => (Text: word.Text ?? "", Clip: word.FirstClip()));
        var others = model.Words(entry.ListIDAnswerWrong, word => word.Text ?? "");
        var all = asked.Select(word => word.Text).Concat(others).ToList();
        foreach (var (text, clip) in asked)
        {
            var wrong = WrongWords.Beside(text, others, other => other, fallback: all);
            if (wrong.Count == WrongWords.Count) yield return new Answer(text, clip, wrong);
            else DebugPivran.Log(() => "NOT ENOUGHT COUNT DATA FOR GAME");
        }
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] List<int>? ListIDWordQuestion, [JsonProperty("answer_w")] List<int>? ListIDAnswerWrong);
}
