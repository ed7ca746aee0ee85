/*
 * Builds the turns of a lesson from its JSON, which the nested private records mirror. MakeTurns
 * reads one picture count for each group and gives it with every entry to MakeTurn, which checks
 * both and looks up the words. DataOf later cuts a finished turn into the data for the first
 * question and for the second.
 */
using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.LetCount;

/// <summary>Makes one turn of each entry. All turns of a group have as many pictures as its "maximum" says.</summary>
public sealed class LetCountAdapter : LessonAdapter<Turn>
{
    /// <summary>More would be too small to tap.</summary>
    const int MostPictures = 20;

    /// <summary>
    /// A gap anywhere in the chain of options gives a count of 0, which MakeTurn then refuses.
    /// </summary>
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        from turns in model.Config<ListDataServer>().Data ?? []
        let count = turns.Option?.Data?.Object?.Number?.MaxValueOfItem ?? 0
        from turn in turns.Data.SelectPlayable(entry => MakeTurn(entry, count, model))
        select turn;

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitStateData(turn.MiniTurnOne, turn.NumberImageAnswer, turn.ImageQuestion),
        () => new MiniTurnTwoStateData(turn.MiniTurnTwo, turn.Min, turn.Zur, turn.NumberImageAnswer));

    static Turn MakeTurn(QuestionServer entry, int count, GameModel model)
    {
        if (count is < 1 or > MostPictures) throw new InvalidDataException($"{count} pictures cannot be counted.");
        // Null or short lists fail this pattern too, while a third question or a second picture is
        // ignored.
        if (entry is not { QuestionData: [var first, var second, ..], Answers: [var picture, ..] })
            throw new InvalidDataException("An entry needs two questions and a picture.");
        // The wrong numbers come from 1 to 9 whatever the count is, so a count of 12 lies outside
        // their range.
        return new Turn(Read(first), Read(second), model.Word(picture).FirstPicture(), count, Min: 1, Zur: 9);

        MiniTurn Read(QuestionData question) =>
            new([.. (question.Question ?? []).Select(model.Word).Select(word => new DataQuestion(word.Text, word.FirstClip()))]);
    }

    sealed record ListDataServer(List<DataServer>? Data);

    sealed record DataServer(List<QuestionServer>? Data, Option? Option);

    sealed record QuestionServer([JsonProperty("question_data")] List<QuestionData>? QuestionData, List<int>? Answers);

    sealed record QuestionData(List<int>? Question);

    sealed record Option(Data? Data);

    sealed record Data(Object? Object);

    sealed record Object(Number? Number);

    sealed record Number([JsonProperty("maximum")] int MaxValueOfItem);
}
