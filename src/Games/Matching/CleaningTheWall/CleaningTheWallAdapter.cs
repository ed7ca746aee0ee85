using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.CleaningTheWall;

/// <summary>Each right word is a turn, and a wrong answer in the others. Wrong words only fill the choice up to four.</summary>
public sealed class CleaningTheWallAdapter : Adapter
{
    const int MAX_TURN = 4;

    DataLesson dataLesson = new([], Camera: null);
    int maxTurn;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var entry = model.Config<DataServer>().ListIdWordServer.FirstOrDefault();
        if (entry is not { LstIDWordAnswer.Count: > 0 }) throw new InvalidDataException("There is no turn to play.");

        var lessons = entry.LstIDWordAnswer.Select(model.Word)
            .Select(word => new Lesson(word.Text, word.FirstPicture(), word.FirstClip())).ToList();
        maxTurn = lessons.Count;
        if (maxTurn < MAX_TURN)
        {
            lessons.AddRange((entry.LstIDWordWrong ?? []).Take(MAX_TURN - maxTurn).Select(model.Word).Select(word => new Lesson(
                word.Text, word.ListImage?.FirstOrDefault()?.Sprite, word.ListAudio?.FirstOrDefault()?.AudioClip)));
        }

        dataLesson = new(lessons, model.SceneCamera);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new InitData(dataLesson.Camera),
        () => new GamePlayStateData(turn, GetStringsWord(), GetSpritesWord(), GetAudioClipsWord()),
        () => new GamePlayStateCorrectImgData(turn, GetChoices(turn), GetAudioClipsWord()),
        () => new GamePlayStateCorrectTxtData(turn, GetStringsWord(), GetAudioClipsWord()));

    public override int GetMaxTurn() => maxTurn;

    string[] GetStringsWord() => [.. dataLesson.Lessons.Select(lesson => lesson.Word)];

    Sprite?[] GetSpritesWord() => [.. dataLesson.Lessons.Select(lesson => lesson.SpriteWord)];

    /// <summary>The pictures, without others of the turn's own word: they would be right too.</summary>
    Sprite?[] GetChoices(int turn)
    {
        var asked = dataLesson.Lessons[turn];
        return
        [
            .. dataLesson.Lessons.Select(lesson =>
                lesson != asked && WordComparer.ByEar.Equals(lesson.Word, asked.Word) ? null : lesson.SpriteWord),
        ];
    }

    AudioClip?[] GetAudioClipsWord() => [.. dataLesson.Lessons.Select(lesson => lesson.AudioClip)];

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<IdWordServer> ListIdWordServer);

    sealed record IdWordServer(
        [JsonProperty("answer_rights", Required = Required.Always)] List<int> LstIDWordAnswer,
        [JsonProperty("answer_wrong")] List<int>? LstIDWordWrong);
}
