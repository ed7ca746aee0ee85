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
        var phonic = config.IDPhonic == 0 ? null : model.Word(config.IDPhonic);
        var words = config.ListObjectIDWordQuestion.SelectPlayable(entry => EggOf(model.Word(entry.QuestionData), phonic));
        if (words.Count < eggs.Count) throw new InvalidDataException($"The eggs need {eggs.Count} words.");
        gameData = new DataConfig(words[..eggs.Count]);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitStateData(gameData.ConfigEgg));

    public override int GetMaxTurn() => 0;

    static ButtonEggData EggOf(GameWord word, GameWord? phonic) =>
        new(phonic?.Text ?? "", word.Text ?? "", word.FirstPicture(), word.FirstClip(), phonic?.FirstClip());

    sealed record DataServer(
        [JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion,
        [JsonProperty("phonic")] int IDPhonic);

    sealed record QuestionServer([JsonProperty("question_data")] int QuestionData);
}
