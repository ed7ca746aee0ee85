using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ZerizOroRido;

/// <summary>Makes one turn of each entry, with its cards shuffled.</summary>
public sealed class ZerizOroRidoAdapter : Adapter
{
    /// <summary>An entry needs a word for each of them.</summary>
    [Scene] List<ElementController> cards;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var entries = model.Config<DataServer>().ListObjectIDWordQuestion;
        if (entries is null or []) throw new InvalidDataException("There is no word to ask for.");
        gameData = new DataConfig(entries.ConvertAll(entry => MakeTurn(entry, model)));
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new IntroData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var asked = model.Word(entry.QuestionData);
        if (entry.AnswerData is not { } ids || ids.Count != cards.Count || !ids.Contains(entry.QuestionData))
            throw new InvalidDataException($"\"{asked.Text}\" needs {cards.Count} cards, its own among them.");

        return new Turn(asked.FirstClip(), Chance.Shuffled(
            from id in ids
            let word = model.Word(id)
            select new Element(id == entry.QuestionData, word.FirstPicture(), word.Text, word.FirstClip())));
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("answer_w")] List<int>? AnswerData);
}
