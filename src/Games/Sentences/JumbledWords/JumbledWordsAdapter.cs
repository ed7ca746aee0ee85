using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.JumbledWords;

public sealed class JumbledWordsAdapter : LessonAdapter<InitData>
{
    Camera? sceneCamera;

    protected override IEnumerable<InitData> MakeTurns(GameModel model)
    {
        DebugPivran.Log(() => "SetData");
        sceneCamera = model.SceneCamera;
        return model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry =>
        {
            var sentence = TimedSentence.Of(model.Word(entry.IDWordQuestion));
            var keyWords = model.Words(entry.ListIDWordRight, word => (word.Text, Picture: word.FirstPicture()));
            foreach (var word in sentence.Words) DebugPivran.Log(() => word.Word is "" ? "null text" : word.Word);
            if (sentence.Words.Count == 0)
                throw new InvalidDataException($"The recording of \"{sentence.Text}\" has no times of words.");
            return new InitData(sentence, keyWords.ConvertAll(word => word.Picture), keyWords.ConvertAll(word => word.Text));
        });
    }

    protected override T DataOf<T>(InitData turn) => Serve<T>(() => turn, () => new NameGameData(sceneCamera));

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<DataTurnServer> ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion,
        [JsonProperty("high_light", Required = Required.Always)] List<int> ListIDWordRight);
}
