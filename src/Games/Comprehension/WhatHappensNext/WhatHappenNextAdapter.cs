using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.WhatHappenNext;

/// <summary>Makes one turn of each entry.</summary>
public sealed class WhatHappenNextAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListObjectIDQuestion.SelectPlayable(entry =>
        {
            var question = model.Word(entry.QuestionData);
            var (right, other) = (model.Word(entry.AnswerIDCorrect), model.Word(entry.AnswerIDWrong));
            var isRightToo = WordComparer.ByText.Equals(other.Text, right.Text);
            return new Turn(question.FirstPicture(), question.FirstClip(), question.Text,
                [MakeAnswer(right, isCorrect: true), MakeAnswer(other, isRightToo)]);
        });

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new IntroData(turn));

    static Answer MakeAnswer(GameWord word, bool isCorrect) =>
        new(word.Text, word.ListImage.FirstOrDefault()?.Sprite, word.FirstClip(), isCorrect);

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("right_answer")] int AnswerIDCorrect,
        [JsonProperty("wrong_answer")] int AnswerIDWrong);
}
