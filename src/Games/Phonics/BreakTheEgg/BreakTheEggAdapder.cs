using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.BreakTheEgg;

/// <summary>Puts one word into each egg. There are no turns: the game ends when no egg is whole.</summary>
public sealed class BreakTheEggAdapder : Adapter
{
    /// <summary>The configuration needs a word for each of them.</summary>
    [Scene] List<ButtonEggController> eggs;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var config = model.Config<DataServer>();
        if (config.ListObjectIDWordQuestion is not { } entries || entries.Count < eggs.Count)
            throw new InvalidDataException($"The eggs need {eggs.Count} words.");

        var phonic = config.IDPhonic == 0 ? null : model.Word(config.IDPhonic);
        gameData = new DataConfig([..
            from entry in entries.Take(eggs.Count)
            let word = model.Word(entry.QuestionData)
            select new ButtonEggData(
                phonic?.Text ?? "", word.Text ?? "", word.FirstPicture(), word.FirstClip(), phonic?.FirstClip())]);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitStateData(gameData.ConfigEgg));

    public override int GetMaxTurn() => 0;

    sealed record DataServer(
        [JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion,
        [JsonProperty("phonic")] int IDPhonic);

    sealed record QuestionServer([JsonProperty("question_data")] int QuestionData);
}
