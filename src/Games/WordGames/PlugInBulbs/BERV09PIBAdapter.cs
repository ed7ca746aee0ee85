using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.BERV09PlugInBulds;

/// <param name="id">The key of its pair: a plug fits the outlet with the same key.</param>
public sealed record BERV09PIBPictureData(int wordId, int id, string text, Sprite? image, AudioClip? audio);

/// <summary>What cards and boxes show. With any other number both show only their texts.</summary>
public enum ContentType { Both = 10, TextToPicture = 11, PictureToText = 12 }

public sealed class BERV09PIBAdapter : Adapter
{
    BERV09PIBGamePlayData gamePlayData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var server = model.Config<DataServer>();
        List<BERV09PIBTurnData> turns =
            [.. server.ListDataItems.SelectPlayable(turn => TurnOf(model, turn)).Where(turn => turn.listData1 is [_, ..])];
        if (turns is []) throw new InvalidDataException("There is no turn to play.");
        if (turns.Max(turn => turn.listData1.Count) > Enum.GetValues<BERV09PIBTypeRope>().Length)
            throw new InvalidDataException("A turn has more pairs than there are ropes.");
        gamePlayData = new(model.Word(server.Question).FirstClip(), turns);
    }

    public override T GetData<T>(int turn)
    {
        var (type, pictures, answers) = gamePlayData.listTurn[turn];
        return Serve<T>(
            () => new BERV09PIBInitStateData(type, pictures, answers),
            () => new IntroData(gamePlayData.AudioCTA, turn));
    }

    public override int GetMaxTurn() => gamePlayData.listTurn.Count;

    static BERV09PIBTurnData TurnOf(GameModel model, DataItems turn)
    {
        var pairs = turn.ListObjectItem.SelectPlayable(pair =>
            (Card: SideOf(model, pair.AnswerID, pair.ListIDAnswer1), Box: SideOf(model, pair.AnswerID, pair.ListIDAnswer2)));

        // Pairs with the same word on one side share a key: either socket is right.
        var keys = pairs.ConvertAll(pair =>
            pairs.Find(other => AreEqual(other.Card, pair.Card) || AreEqual(other.Box, pair.Box)).Card.id);
        return new(
            turn.Type,
            [.. pairs.Zip(keys, (pair, key) => pair.Card with { id = key })],
            [.. pairs.Zip(keys, (pair, key) => pair.Box with { id = key })]);
    }

    static bool AreEqual(BERV09PIBPictureData one, BERV09PIBPictureData other) =>
        WordComparer.ByText.Equals(one.text, other.text);

    static BERV09PIBPictureData SideOf(GameModel model, int key, List<int>? ids)
    {
        if (ids is not [var id, ..]) throw new InvalidDataException($"The pair {key} lacks a word.");
        var word = model.Word(id);
        return new(id, key, word.Text, word.FirstPicture(), word.FirstClip());
    }

    sealed record DataServer(int Question, [JsonProperty("data")] List<DataItems>? ListDataItems);

    sealed record DataItems(ContentType Type, [JsonProperty("items")] List<DataItem>? ListObjectItem);

    sealed record DataItem(
        [JsonProperty("id_answer")] int AnswerID,
        [JsonProperty("data1")] List<int>? ListIDAnswer1,
        [JsonProperty("data2")] List<int>? ListIDAnswer2);

    sealed record BERV09PIBGamePlayData(AudioClip? AudioCTA, List<BERV09PIBTurnData> listTurn);

    sealed record BERV09PIBTurnData(ContentType type, List<BERV09PIBPictureData> listData1, List<BERV09PIBPictureData> listData2);
}
