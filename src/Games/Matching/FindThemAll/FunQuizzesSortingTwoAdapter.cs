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
        var entries = model.Config<DataServer>().ListObjectIDWordQuestion;
        if (entries is null or []) throw new InvalidDataException("There is nothing to find.");
        gameData = new DataConfig(entries.ConvertAll(entry => MakeTurn(entry, model)));
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var pieces = entry.ListIDQuestion?.ConvertAll(model.Word) ?? throw new InvalidDataException("An entry has no question.");
        var question = new Question([.. pieces.Select(piece => piece.FirstClip())], [.. pieces.Select(piece => piece.Text)]);
        var wrong = (entry.ListAnswerIDWrong ?? []).Select(id => new Answer(model.Word(id).FirstPicture(), IsCorrect: false));
        return new Turn(question, [new Answer(model.Word(entry.AnswerIDCorrect).FirstPicture(), IsCorrect: true), .. wrong]);
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] List<int>? ListIDQuestion,
        [JsonProperty("answer_right")] int AnswerIDCorrect,
        [JsonProperty("answer_wrong")] List<int>? ListAnswerIDWrong);
}
