using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DiamondSeeker;

public sealed class DiamondSeekerAdapter : LessonAdapter<Turn>
{
    const int MostButtons = 3;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry => TurnOf(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(turn.ListAnswerButton, turn.ImgQuestion));

    static Turn TurnOf(DataTurnServer entry, GameModel model)
    {
        var rights = model.Words(entry.ListIDWordAnswerRight, word => Answer(word, isCorrect: true));
        var rightTexts = rights.Select(right => right.TextAnswer).ToHashSet(WordComparer.ByText);
        var others = model.Words(entry.ListIDWordAnswerWrong, word =>
            Answer(word, isCorrect: rightTexts.Contains(word.Text)));
        if (rights is [] || rights.Count + others.Count < 2)
            throw new InvalidDataException("A turn needs a right answer and at least one more.");

        var answers = Chance.Shuffled(rights.Concat(others));
        var shown = answers.Take(MostButtons).ToList();
        if (!shown.Exists(answer => answer.IsCorrect))
            shown[Chance.Range(0, shown.Count)] = answers.First(answer => answer.IsCorrect);
        return new Turn(model.Word(entry.IDWordQuestion).FirstPicture(), shown);

        static ButtonAnswer Answer(GameWord word, bool isCorrect) => new(isCorrect, word.Text, word.FirstClip());
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion,
        [JsonProperty("answer_right")] List<int>? ListIDWordAnswerRight,
        [JsonProperty("answer_wrong")] List<int>? ListIDWordAnswerWrong);
}
