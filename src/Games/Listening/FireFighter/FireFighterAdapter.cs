using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FireFighter;

/// <summary>Each word of each entry is a turn.</summary>
public sealed class FireFighterAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) => model.Config<DataServer>().LstWordID
        .SelectMany(question => model.Words(question.LstWordID, word => new Turn(word.Text, word.FirstClip())));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(), () => new GamePlayStateData(IndexOf(turn), turn.Word, turn.AudioClip));

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<QuestionServer> LstWordID);

    sealed record QuestionServer([JsonProperty("question_data", Required = Required.Always)] List<int> LstWordID);
}
