using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FunMazes;

/// <summary>Makes one turn of each entry.</summary>
public sealed class FunMazesAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListTurn.Select(entry => new Turn(
            entry.ListIDQuestionData.ConvertAll(id => model.Word(id).FirstClip()),
            model.Word(entry.MainWordId).Text,
            entry.ListIDAnswerData.ConvertAll(id => new Ball(model.Word(id).FirstPicture(), IsRight: id == entry.MainWordId))));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(turn.ContentQuestion, turn.ListBall),
        () => new GamePlayData(turn.ListCTA));

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<TurnServer> ListTurn);

    sealed record TurnServer(
        [JsonProperty("question_data", Required = Required.Always)] List<int> ListIDQuestionData,
        [JsonProperty("main_w")] int MainWordId,
        [JsonProperty("word_bk", Required = Required.Always)] List<int> ListIDAnswerData);
}
