using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.CleaningTheWall;

/// <summary>Each right word is a turn, and a wrong answer in the others. Wrong words only fill the choice up to four.</summary>
public sealed class CleaningTheWallAdapter : LessonAdapter<GamePlayStateData>
{
    const int MAX_TURN = 4;

    protected override IEnumerable<GamePlayStateData> MakeTurns(GameModel model)
    {
        if (model.Config<DataServer>().ListIdWordServer is not [var entry, ..]) return [];
        var rights = entry.LstIDWordAnswer.Select(model.Word)
            .Select(word => new Lesson(word.Text, word.FirstPicture(), word.FirstClip())).ToList();
        var wrongs = (entry.LstIDWordWrong ?? []).Take(MAX_TURN - rights.Count).Select(model.Word)
            .Select(word => new Lesson(word.Text, word.ListImage?.FirstOrDefault()?.Sprite, AudioClip: null));
        var lessons = rights.Concat(wrongs).DistinctBy(lesson => lesson.Word).ToList();
        return rights.Select(right => new GamePlayStateData(right, lessons.FindAll(other => other.Word != right.Word)));
    }

    protected override T DataOf<T>(GamePlayStateData turn) => Serve<T>(() => turn);

    sealed record DataServer([JsonProperty("data")] List<IdWordServer>? ListIdWordServer);

    sealed record IdWordServer(
        [JsonProperty("answer_rights", Required = Required.Always)] List<int> LstIDWordAnswer,
        [JsonProperty("answer_wrong")] List<int>? LstIDWordWrong);
}
