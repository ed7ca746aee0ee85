using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ChooseAnOption;

/// <summary>Makes one turn of each entry, and shuffles nothing.</summary>
public sealed class ChooseAnOptionAdapter : Adapter
{
    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var entries = model.Config<DataServer>().ListObjectIDWordQuestion;
        if (entries is null or []) throw new InvalidDataException("There is no word to ask for.");
        gameData = new DataConfig(entries.ConvertAll(entry => MakeTurn(entry, model)));
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var asked = model.Word(entry.Question);
        if (entry.AnswerIDCorrect is not [var right, ..])
            throw new InvalidDataException($"\"{asked.Text}\" has no right answer.");
        int[] ids = [right, .. entry.ListAnswerIDWrong ?? []];
        var answers = ids.Select((id, place) => new Answer(model.Word(id).FirstPicture(), IsCorrect: place == 0));
        return new Turn(asked.Text, asked.FirstClip(), [.. answers]);
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int Question,
        [JsonProperty("answer_right")] List<int>? AnswerIDCorrect,
        [JsonProperty("answer_wrong")] List<int>? ListAnswerIDWrong);
}
