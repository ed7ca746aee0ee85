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
            var rights = entry.ListAnswerRight.SelectPlayable(id =>
                new Word(id, IsCorrect: true, model.Word(id).Text ?? "", model.Word(id).FirstClip()));
            var others = model.Words(entry.ListAnswerOther, word => word.Text ?? "");
            foreach (var right in rights)
            {
                var wrong = WrongWords.Beside(right.TextWord, others, text => text, rights.Select(word => word.TextWord));
                yield return new Turn(right, wrong.ConvertAll(text => new Word(-1, IsCorrect: false, text, AudioWord: null)));
            }
        }
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(
        GetListWord1(turn.AnswerRight),
        GetListWord2(turn.AnswerRight, turn.ListWordWrong),
        GetListWord3(turn.AnswerRight, turn.ListWordWrong)));

    static ButtonAnswer GetListWord1(Word right) => Answer(right);

    /// <summary>The right word and, if there is one, a wrong one.</summary>
    static List<ButtonAnswer> GetListWord2(Word right, List<Word> wrong)
    {
        var answers = Chance.Shuffled([Answer(right), .. Chance.Shuffled(wrong).Take(1).Select(Answer)]);
        DebugPivran.Log(() => $"countList{answers.Count}");
        return answers;
    }

    /// <summary>The right word and two wrong ones. A turn that has fewer of them offers the right word alone.</summary>
    static List<ButtonAnswer> GetListWord3(Word right, List<Word> wrong) =>
        wrong.Count < WrongWords.Count ? [Answer(right)] : Chance.Shuffled([Answer(right), .. wrong.Select(Answer)]);

    static ButtonAnswer Answer(Word word)
    {
        if (word.AudioWord.IsMissing()) DebugPivran.Log(() => "null Audio");
        return new(word.IdWord, word.IsCorrect, word.AudioWord, word.TextWord);
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("answer_rights")] List<int>? ListAnswerRight, [JsonProperty("answer_other")] List<int>? ListAnswerOther);
}
