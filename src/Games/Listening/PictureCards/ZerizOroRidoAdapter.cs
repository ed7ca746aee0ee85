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
        var turns = model.Config<DataServer>().ListObjectIDWordQuestion.SelectPlayable(entry => MakeTurn(entry, model));
        if (turns is []) throw new InvalidDataException("There is no word to ask for.");
        gameData = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new IntroData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var asked = model.Word(entry.QuestionData);
        var offered = (entry.AnswerData ?? []).ConvertAll(model.Word).ConvertAll(word => new Element(
            WordComparer.ByText.Equals(word.Text, asked.Text), word.FirstPicture(), word.Text, word.FirstClip()));
        if (offered.Count != cards.Count || !offered.Exists(card => card.IsCorrect))
            throw new InvalidDataException($"\"{asked.Text}\" needs {cards.Count} cards, its own among them.");
        return new Turn(asked.FirstClip(), Chance.Shuffled(offered));
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("answer_w")] List<int>? AnswerData);
}
