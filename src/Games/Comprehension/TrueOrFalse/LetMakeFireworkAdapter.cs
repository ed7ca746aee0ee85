using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.LetMakeFirework;

/// <summary>Makes one turn of each entry, with the right answer on a random side.</summary>
public sealed class LetMakeFireworkAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListObjectIDWordQuestion.SelectPlayable(entry => MakeTurn(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new DataGamePlay(turn.Question, turn.AudioQuestion, turn.ImageQuestion, turn.ListAnswer));

    static Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        if (entry is not { AnswerRight: [{ } right, ..], AnswerWrong: [{ } wrong, ..] })
            throw new InvalidDataException("An entry needs a right and a wrong answer.");

        var question = model.Word(entry.Question);
        var answers = Chance.Shuffled([new Answer(right, IsCorrect: true), new Answer(wrong, IsCorrect: false)]);
        return new Turn(question.Text, question.FirstClip(), question.ListImage?.FirstOrDefault()?.Sprite, answers);
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        int Question,
        [JsonProperty("right_answers")] List<string?>? AnswerRight,
        [JsonProperty("wrong_answers")] List<string?>? AnswerWrong);
}
