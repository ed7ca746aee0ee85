using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DAVIdovizev;

/// <summary>Makes a turn of each word, with up to two of the others.</summary>
public sealed class DAVIdovizevAdapter : Adapter
{
    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var words = model.Config<DataServer>().ListObjectIDWordQuestion.SelectPlayable(entry => Read(entry, model));
        if (words.DistinctBy(word => word.Word, WordComparer.ByText).Count() < 2)
            throw new InvalidDataException("There is nothing to choose from.");
        gameData = new DataConfig(words, [.. words.Select((_, index) => MakeTurn(words, index))]);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new DataGame(gameData.ListWordQuestion),
        () => new DataTurn(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static WordQuestion Read(AnswerServer entry, GameModel model)
    {
        var word = model.Word(entry.AnswerID);
        return new WordQuestion(word.Text, word.FirstClip(), model.Word(entry.DescriptionID).FirstClip());
    }

    static Turn MakeTurn(List<WordQuestion> words, int asked)
    {
        var others = WrongWords.Beside(words[asked].Word, words, other => other.Word);
        return new Turn(Chance.Shuffled(others.Append(words[asked] with { IsCorrect = true })));
    }

    sealed record DataServer([JsonProperty("data")] List<AnswerServer>? ListObjectIDWordQuestion);

    sealed record AnswerServer([JsonProperty("answer")] int AnswerID, [JsonProperty("description")] int DescriptionID);
}
