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
        var stories = model.Config<BERVS02JPConfigGameData>().Data.SelectPlayable(entry => StoryOf(model, entry));
        gamePlayData = stories.FirstOrDefault() ?? throw new InvalidDataException("There is no story.");
        gamePlayData.ListData.Shuffle();
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new BERVS02JPUiSpawnStateData(gamePlayData));

    public override int GetMaxTurn() => 1;

    static BERVS02JPGamePlayData StoryOf(GameModel model, BERVS02JPModelData entry) => entry.ListAnswer is { Count: 3 or 4 } ids
        ? new([.. ids.Select(model.Word).Select((word, i) => new BERVS02JPConversationData(
            word.Text, word.ListImage.FirstOrDefault()?.Sprite, word.ListAudio.FirstOrDefault()?.AudioClip, Order: i + 1))])
        : throw new InvalidDataException("A story needs three or four pages.");

    sealed record BERVS02JPConfigGameData([JsonProperty("data")] List<BERVS02JPModelData>? Data);

    sealed record BERVS02JPModelData([JsonProperty("answers")] List<int>? ListAnswer);
}
