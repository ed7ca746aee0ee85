/*
 * Builds the maze's turns from the lesson's JSON configuration. MakeTurns looks up each entry's
 * word ids in the model and makes the question's clips, the asked text and the balls. DataOf then
 * serves a turn in two parts, the question with its balls or the ListCTA, by the type asked for.
 */
using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FunMazes;

/// <summary>Makes one turn of each entry.</summary>
public sealed class FunMazesAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListTurn.SelectPlayable(entry =>
        {
            // Balls are judged by this text and not by id, so a word with another id but an equal
            // text is right too.
            var asked = model.Word(entry.MainWordId).Text;
            return new Turn(
                entry.ListIDQuestionData.ConvertAll(id => model.Word(id).FirstClip()),
                asked,
                model.Words(entry.ListIDAnswerData, word =>
                    new Ball(word.FirstPicture(), WordComparer.ByText.Equals(word.Text, asked))));
        });

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(turn.ContentQuestion, turn.ListBall),
        () => new GamePlayData(turn.ListCTA));

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<TurnServer> ListTurn);

    /// <summary>
    /// Json.NET throws if a property marked Always is missing or null; a missing main_w instead
    /// becomes 0.
    /// </summary>
    sealed record TurnServer(
        [JsonProperty("question_data", Required = Required.Always)] List<int> ListIDQuestionData,
        [JsonProperty("main_w")] int MainWordId,
        [JsonProperty("word_bk", Required = Required.Always)] List<int> ListIDAnswerData);
}
