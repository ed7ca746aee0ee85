using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DiamondSeeker;

public sealed class DiamondSeekerAdapter : LessonAdapter<Turn>
{
    const int MostButtons = 3;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        (model.Config<DataServer>().ListDataTurnServer ?? []).Select(entry => TurnOf(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(turn.ListAnswerButton, turn.ImgQuestion));

    static Turn TurnOf(DataTurnServer entry, GameModel model)
    {
        if (entry is not { ListIDWordAnswerRight: [_, ..] rights, ListIDWordAnswerWrong: { } wrongs }
            || rights.Count + wrongs.Count < 2)
            throw new InvalidDataException("A turn needs a right answer and at least one more.");

        var rightTexts = rights.Select(id => model.Word(id).Text).ToHashSet(WordComparer.ByEar);
        var answers = Chance.Shuffled([.. rights.Concat(wrongs).Select(model.Word).Select(Answer)]);
        var shown = answers.Take(MostButtons).ToList();
        if (!shown.Exists(answer => answer.IsCorrect))
            shown[Chance.Range(0, shown.Count)] = answers.First(answer => answer.IsCorrect);
        return new Turn(model.Word(entry.IDWordQuestion).FirstPicture(), shown);

        ButtonAnswer Answer(GameWord word) => new(rightTexts.Contains(word.Text), word.Text, word.FirstClip());
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion,
        [JsonProperty("answer_right")] List<int>? ListIDWordAnswerRight,
        [JsonProperty("answer_wrong")] List<int>? ListIDWordAnswerWrong);
}
