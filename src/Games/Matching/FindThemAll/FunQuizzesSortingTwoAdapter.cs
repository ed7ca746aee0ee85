using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>Makes one turn of each entry.</summary>
public sealed class FunQuizzesSortingTwoAdapter : Adapter
{
    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var turns = model.Config<DataServer>().ListObjectIDWordQuestion.SelectPlayable(entry => MakeTurn(entry, model));
        if (turns is []) throw new InvalidDataException("There is nothing to find.");
        gameData = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var pieces = entry.ListIDQuestion?.ConvertAll(model.Word) ?? throw new InvalidDataException("An entry has no question.");
        var question = new Question([.. pieces.Select(piece => piece.FirstClip())], [.. pieces.Select(piece => piece.Text)]);
        var right = model.Word(entry.AnswerIDCorrect);
        var others = model.Words(entry.ListAnswerIDWrong, word =>
            new Answer(word.FirstPicture(), WordComparer.ByText.Equals(word.Text, right.Text)));
        return new Turn(question, [new Answer(right.FirstPicture(), IsCorrect: true), .. others]);
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] List<int>? ListIDQuestion,
        [JsonProperty("answer_right")] int AnswerIDCorrect,
        [JsonProperty("answer_wrong")] List<int>? ListAnswerIDWrong);
}
