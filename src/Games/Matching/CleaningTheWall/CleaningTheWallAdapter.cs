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
        var (rights, wrongs) = model.Config<DataServer>().ListIdWordServer
            .Select(entry => (Rights: model.Words(entry.LstIDWordAnswer, RightOf), entry.LstIDWordWrong))
            .FirstOrDefault(entry => entry.Rights.Count > 0);
        if (rights is null) throw new InvalidDataException("There is no turn to play.");

        maxTurn = rights.Count;
        var others = wrongs.SelectPlayable(model.Word).Take(MAX_TURN - maxTurn).Select(word => new Lesson(
            word.Text, word.ListImage?.FirstOrDefault()?.Sprite, word.ListAudio?.FirstOrDefault()?.AudioClip));
        dataLesson = new([.. rights, .. others], model.SceneCamera);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new InitData(dataLesson.Camera),
        () => new GamePlayStateData(turn, GetStringsWord(), GetSpritesWord(), GetAudioClipsWord()),
        () => new GamePlayStateCorrectImgData(turn, GetChoices(turn), GetAudioClipsWord()),
        () => new GamePlayStateCorrectTxtData(turn, GetStringsWord(), GetAudioClipsWord()));

    public override int GetMaxTurn() => maxTurn;

    static Lesson RightOf(GameWord word) => new(word.Text, word.FirstPicture(), word.FirstClip());

    string[] GetStringsWord() => [.. dataLesson.Lessons.Select(lesson => lesson.Word)];

    Sprite?[] GetSpritesWord() => [.. dataLesson.Lessons.Select(lesson => lesson.SpriteWord)];

    /// <summary>The pictures, without others of the turn's own word: they would be right too.</summary>
    Sprite?[] GetChoices(int turn)
    {
        var asked = dataLesson.Lessons[turn];
        return
        [
            .. dataLesson.Lessons.Select(lesson =>
                lesson != asked && WordComparer.ByText.Equals(lesson.Word, asked.Word) ? null : lesson.SpriteWord),
        ];
    }

    AudioClip?[] GetAudioClipsWord() => [.. dataLesson.Lessons.Select(lesson => lesson.AudioClip)];

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<IdWordServer> ListIdWordServer);

    sealed record IdWordServer(
        [JsonProperty("answer_rights", Required = Required.Always)] List<int> LstIDWordAnswer,
        [JsonProperty("answer_wrong")] List<int>? LstIDWordWrong);
}
