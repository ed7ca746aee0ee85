using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.NinjaEscape;

/// <param name="WordsWrong">What the other stars carry. It is never spoken.</param>
public sealed record GamePlayData(int Turn, BlendedWord Word, AudioClip? AudioClip, Sprite? SpriteWord, List<string> WordsWrong);

/// <summary>Makes one turn of each word. A word needs no picture.</summary>
public sealed class NinjaEscapeAdapter : LessonAdapter<GamePlayData>
{
    protected override IEnumerable<GamePlayData> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListObjectIDWordQuestion.Select((entry, turn) =>
        {
            var blended = new BlendedWord(model, entry.QuestionData, entry.ListIdPhonic);
            return new GamePlayData(
                turn, blended, blended.Word.FirstClip(), blended.Word.ListImage.FirstOrDefault()?.Sprite,
                entry.ListIDPhonicBK.ConvertAll(id => model.Word(id).Text));
        });

    protected override T DataOf<T>(GamePlayData turn) => Serve<T>(() => turn);

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<DataWordServer> ListObjectIDWordQuestion);

    sealed record DataWordServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("phonic", Required = Required.Always)] List<int> ListIdPhonic,
        [JsonProperty("phonic_bk", Required = Required.Always)] List<int> ListIDPhonicBK);
}
