using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.NinjaEscape;

public sealed record InitData(Camera? Camera);

/// <param name="Turn">Its index.</param>
/// <param name="WordsWrong">What the other stars carry. It is never spoken.</param>
public sealed record GamePlayData(int Turn, BlendedWord Word, AudioClip? AudioClip, Sprite? SpriteWord, List<string> WordsWrong)
{
    public string Text => Word.Text;

    /// <summary>The phonics, in the order in which they are asked for.</summary>
    public List<Phonic> Words => Word.Phonics;
}

/// <summary>Makes one turn of each word. A word needs no picture.</summary>
public sealed class NinjaEscapeAdapter : LessonAdapter<GamePlayData>
{
    Camera? camera;

    protected override IEnumerable<GamePlayData> MakeTurns(GameModel model)
    {
        camera = model.SceneCamera;
        return model.Config<DataServer>().ListObjectIDWordQuestion.SelectPlayable(entry =>
        {
            var blended = new BlendedWord(model, entry.QuestionData, entry.ListIdPhonic);
            return new GamePlayData(
                Turn: 0, blended, blended.Word.FirstClip(), blended.Word.ListImage.FirstOrDefault()?.Sprite,
                model.Words(entry.ListIDPhonicBK, word => word.Text));
        }).Select((turn, index) => turn with { Turn = index });
    }

    protected override T DataOf<T>(GamePlayData turn) => Serve<T>(() => new InitData(camera), () => Logged(turn));

    static GamePlayData Logged(GamePlayData turn)
    {
        Log.Info($"turn{turn.Turn}text word: {turn.Text}");
        DebugPivran.Log(() => $"turn{turn.Turn}" + (turn.SpriteWord is null ? "sprite null---" : " :sprite not null---"));
        return turn;
    }

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<DataWordServer> ListObjectIDWordQuestion);

    sealed record DataWordServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("phonic", Required = Required.Always)] List<int> ListIdPhonic,
        [JsonProperty("phonic_bk", Required = Required.Always)] List<int> ListIDPhonicBK);
}
