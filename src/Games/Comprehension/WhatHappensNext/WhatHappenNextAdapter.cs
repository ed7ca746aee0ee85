using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.WhatHappenNext;

/// <summary>Makes one turn of each entry.</summary>
public sealed class WhatHappenNextAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        from entry in model.Config<DataServer>().ListObjectIDQuestion ?? []
        let question = model.Word(entry.QuestionData)
        let right = model.Word(entry.AnswerIDCorrect)
        let other = model.Word(entry.AnswerIDWrong)
        let isRightToo = WordComparer.ByEar.Equals(other.Text, right.Text)
        select new Turn(question.FirstPicture(), question.FirstClip(), question.Text,
            [MakeAnswer(right, isCorrect: true), MakeAnswer(other, isRightToo)]);

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new IntroData(turn));

    static Answer MakeAnswer(GameWord word, bool isCorrect) =>
        new(word.Text, word.ListImage.FirstOrDefault()?.Sprite, word.FirstClip(), isCorrect);

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("right_answer")] int AnswerIDCorrect,
        [JsonProperty("wrong_answer")] int AnswerIDWrong);
}
