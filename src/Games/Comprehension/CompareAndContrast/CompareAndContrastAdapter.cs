using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.CompareAndContrast;

/// <summary>Makes one turn of each pair of pictures.</summary>
public sealed class CompareAndContrastAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry => TurnOf(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => turn,
        () => new InitData(turn.ListAnswer, GetListItemQuestion(turn.ListAnswer)[..turn.MiniTurnCount]));

    static Turn TurnOf(DataTurnServer entry, GameModel model)
    {
        if (entry.ListAnswerData is not [_, _])
            throw new InvalidDataException("A turn needs two pictures.");

        var (one, other) = (AnswerOf(entry.ListAnswerData[0], model), AnswerOf(entry.ListAnswerData[1], model));
        var turn = new Turn([WithoutThoseOf(other, one), WithoutThoseOf(one, other)]);
        return turn.MiniTurnCount > 0 ? turn : throw new InvalidDataException("A turn has no feature to sort.");
    }

    static Answer AnswerOf(AnswerData picture, GameModel model)
    {
        if (picture.ListIDWordItem is null) throw new InvalidDataException("A picture has no list of features.");
        var word = model.Word(picture.IDWordAnswer);
        var tags = model.Words(picture.ListIDWordItem, word => new Tag(word.FirstClip(), word.Text));
        return new Answer(picture.IDWordAnswer, word.FirstClip(), word.Text, word.FirstPicture(), tags);
    }

    /// <summary>What both pictures have would be wrong on one of them.</summary>
    static Answer WithoutThoseOf(Answer other, Answer answer) => answer with
    {
        ListTag = [.. answer.ListTag.ExceptBy(other.ListTag.Select(tag => tag.TextTag), tag => tag.TextTag, WordComparer.ByText)],
    };

    /// <summary>The features of both pictures, in another order at every call.</summary>
    static List<ItemQuestion> GetListItemQuestion(List<Answer> answers) => Chance.Shuffled(
        from answer in answers
        from tag in answer.ListTag
        select new ItemQuestion(answer.IdAnswer, tag.AudioTag, tag.TextTag));

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer([JsonProperty("question_data")] List<AnswerData>? ListAnswerData);

    sealed record AnswerData([JsonProperty("text")] int IDWordAnswer, [JsonProperty("word")] List<int>? ListIDWordItem);
}
