using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>Numbers the pages of the first entry and shuffles them.</summary>
public sealed class BERVS02JPUiAdapter : Adapter
{
    BERVS02JPGamePlayData gamePlayData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        if (model.Config<BERVS02JPConfigGameData>().Data is not [{ ListAnswer: { Count: 3 or 4 } ids }, ..])
            throw new InvalidDataException("A story needs three or four pages.");

        gamePlayData = new([.. ids.Select(model.Word).Select((word, i) => new BERVS02JPConversationData(
            word.Text, word.ListImage.FirstOrDefault()?.Sprite, word.ListAudio.FirstOrDefault()?.AudioClip, Order: i + 1))]);
        gamePlayData.ListData.Shuffle();
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new BERVS02JPUiSpawnStateData(gamePlayData));

    public override int GetMaxTurn() => 1;

    sealed record BERVS02JPConfigGameData([JsonProperty("data")] List<BERVS02JPModelData>? Data);

    sealed record BERVS02JPModelData([JsonProperty("answers")] List<int>? ListAnswer);
}
