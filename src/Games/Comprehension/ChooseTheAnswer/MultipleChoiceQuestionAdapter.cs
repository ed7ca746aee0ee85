using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>Each entry is a turn with its first right answer and up to two wrong ones, in a random order.</summary>
public sealed class MultipleChoiceQuestionAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) => model.Config<DataServer>().ListTurn.SelectPlayable(entry =>
    {
        if (entry.RightAnswerIds is not [var rightId, ..]) throw new InvalidDataException("A question has no right answer.");
        var question = model.Word(entry.QuestionDataId);
        var right = SentenceOf(model.Word(rightId));
        var others = model.Words(entry.WrongAnswerIds, SentenceOf);
        var answers = WrongWords.Beside(right.Text, others, other => other.Text)
            .Select(wrong => new Answer(wrong, IsRight: false)).Append(new Answer(right, IsRight: true));
        return new Turn(question.ListImage?.FirstOrDefault()?.Sprite, SentenceOf(question), Chance.Shuffled(answers));
    });

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(turn.Sprite, turn.Question, turn.ListAnswers));

    static Sentence SentenceOf(GameWord word) => new(word.FirstClip(), word.Text);

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<QuestionAnswerPair> ListTurn);

    sealed record QuestionAnswerPair(
        [JsonProperty("question_data")] int QuestionDataId,
        [JsonProperty("answer_right")] List<int>? RightAnswerIds,
        [JsonProperty("answer_wrong", Required = Required.Always)] List<int> WrongAnswerIds);
}
