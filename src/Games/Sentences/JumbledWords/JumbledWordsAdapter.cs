using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.JumbledWords;

public sealed class JumbledWordsAdapter : LessonAdapter<InitData>
{
    protected override IEnumerable<InitData> MakeTurns(GameModel model)
    {
        foreach (var entry in model.Config<DataServer>().Data)
        {
            var sentence = TimedSentence.Of(model.Word(entry.IDWordQuestion));
            List<KeyWord> keyWords =
                [.. entry.ListIDWordRight.Select(model.Word).Select(word => new KeyWord(word.Text, word.FirstPicture()))];
            if (sentence.Words.Count > 0) yield return new(sentence, keyWords);
            else DebugPivran.LogError(() => $"\"{sentence.Text}\" is skipped: its recording has no times of words.");
        }
    }

    protected override T DataOf<T>(InitData turn) => Serve<T>(() => turn);

    sealed record DataServer([JsonProperty(Required = Required.Always)] List<DataTurnServer> Data);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion,
        [JsonProperty("high_light", Required = Required.Always)] List<int> ListIDWordRight);
}
