using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.CompareAndContrast;

public sealed class CompareAndContrastAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        (model.Config<DataServer>().ListDataTurnServer ?? []).Select(entry => TurnOf(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => turn,
        () => new InitData(turn.ListAnswer, Chance.Shuffled(turn.ListTag)[..turn.MiniTurnCount]));

    static Turn TurnOf(DataTurnServer entry, GameModel model)
    {
        if (entry.ListAnswerData is not [{ ListIDWordItem: not null }, { ListIDWordItem: not null }] pictures)
            throw new InvalidDataException("A turn needs two pictures, each with its list of features.");

        var turn = new Turn([], []);
        foreach (var (id, features) in pictures)
        {
            var word = model.Word(id);
            turn.ListAnswer.Add(new(id, word.FirstClip(), word.Text ?? "", word.FirstPicture()));
            foreach (var tag in features!.Select(model.Word)) turn.ListTag.Add(new(id, tag.FirstClip(), tag.Text ?? ""));
        }

        return turn.ListTag.Count > 0 ? turn : throw new InvalidDataException("A turn has no feature to sort.");
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer([JsonProperty("question_data")] List<AnswerData>? ListAnswerData);

    sealed record AnswerData([JsonProperty("text")] int IDWordAnswer, [JsonProperty("word")] List<int>? ListIDWordItem);
}
