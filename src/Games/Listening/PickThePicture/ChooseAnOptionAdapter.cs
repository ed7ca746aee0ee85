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
        var turns = model.Config<DataServer>().ListObjectIDWordQuestion.SelectPlayable(entry => MakeTurn(entry, model));
        if (turns is []) throw new InvalidDataException("There is no word to ask for.");
        gameData = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var asked = model.Word(entry.Question);
        if (entry.AnswerIDCorrect is not [var rightId, ..])
            throw new InvalidDataException($"\"{asked.Text}\" has no right answer.");
        var right = model.Word(rightId);
        var others = model.Words(entry.ListAnswerIDWrong, word =>
            new Answer(word.FirstPicture(), WordComparer.ByText.Equals(word.Text, right.Text)));
        return new Turn(asked.Text, asked.FirstClip(), [new Answer(right.FirstPicture(), IsCorrect: true), .. others]);
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int Question,
        [JsonProperty("answer_right")] List<int>? AnswerIDCorrect,
        [JsonProperty("answer_wrong")] List<int>? ListAnswerIDWrong);
}
