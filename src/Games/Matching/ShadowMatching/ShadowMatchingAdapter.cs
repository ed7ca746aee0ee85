using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ShadowMatching;

/// <summary>Each entry is a turn; of more than four words, four are drawn. An entry without words is left out.</summary>
public sealed class ShadowMatchingAdapter : LessonAdapter<Turn>
{
    const int MostWords = 4;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        foreach (var entry in model.Config<DataServer>().ListDataTurnServer)
        {
            var items = entry.IDWordQuestion.SelectPlayable(
                id => new Item(model.Word(id).FirstClip(), model.Word(id).FirstPicture(), id));
            if (items.Count > MostWords) items = GetRandomIndexes(items.Count, MostWords).ConvertAll(index => items[index]);
            if (items is []) DebugPivran.LogWarning(() => "A turn without words is left out.");
            else yield return new Turn(items, items.ConvertAll(item => new Shadow(item.Sprite, item.Id)));
        }
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(turn.ListShadows, turn.ListItems));

    /// <summary>That many different positions below <paramref name="max"/>, in an order drawn by chance.</summary>
    static List<int> GetRandomIndexes(int max, int count) => Chance.Shuffled(Enumerable.Range(0, max))[..count];

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<DataTurnServer> ListDataTurnServer);

    sealed record DataTurnServer([JsonProperty("question_data", Required = Required.Always)] List<int> IDWordQuestion);
}
