using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ZodaroviRizu;

/// <summary>Every right word is a turn; only the first three are played, one on each island.</summary>
public sealed class ZodaroviRizuAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        foreach (var entry in model.Config<DataServer>().ListDataTurnServer ?? [])
        {
            var rights = entry.ListAnswerRight ?? [];
            foreach (var id in rights)
            {
                var wrong = WrongWords.Draw(entry.ListAnswerOther ?? [], fallback: rights.Where(other => other != id));
                yield return new Turn(
                    new ButtonAnswer(model.Word(id).Text ?? "", IsCorrect: true, model.Word(id).FirstClip()),
                    wrong.ConvertAll(other => new ButtonAnswer(model.Word(other).Text ?? "")));
            }
        }
    }

    protected override T DataOf<T>(Turn turn) =>
        Serve<T>(() => new InitData(turn.AnswerRight, Round(turn, wrongWords: 1), Round(turn, wrongWords: 2)));

    /// <summary>A turn with too few wrong words offers the right one alone.</summary>
    static List<ButtonAnswer> Round(Turn turn, int wrongWords) => turn.ListWordWrong.Count < wrongWords
        ? [turn.AnswerRight]
        : Chance.Shuffled([turn.AnswerRight, .. Chance.Shuffled(turn.ListWordWrong).Take(wrongWords)]);

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("answer_rights")] List<int>? ListAnswerRight, [JsonProperty("answer_other")] List<int>? ListAnswerOther);
}
