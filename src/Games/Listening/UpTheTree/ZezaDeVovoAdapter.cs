using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ZezaDeVovo;

/// <summary>The right words of all entries make one turn.</summary>
public sealed class ZezaDeVovoAdapter : LessonAdapter<Turn>
{
    Camera? sceneCamera;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        sceneCamera = model.SceneCamera;
        var entries = model.Config<DataServer>().ListDataTurnServer ?? [];
        List<ButtonAnswer> words = [.. entries.SelectMany(entry => WordsOf(entry, model))];
        return words.Count == 0 ? [] : [new Turn(words)];
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData([.. turn.ListAnswerButton]),
        () => new NameGameData(sceneCamera));

    static IEnumerable<ButtonAnswer> WordsOf(DataTurnServer entry, GameModel model)
    {
        var rights = entry.ListAnswerRight.SelectPlayable(model.Word);
        var others = model.Words(entry.ListAnswerOther, word => word.Text ?? "");
        List<string> all = [.. rights.Select(word => word.Text ?? ""), .. others];
        return rights.SelectPlayable(word =>
        {
            var wrong = WrongWords.Beside(word.Text, others, text => text, fallback: all);
            if (wrong.Count < WrongWords.Count) throw new InvalidDataException($"\"{word.Text}\" needs two wrong words.");
            return new ButtonAnswer(word.Text ?? "", word.FirstClip(), wrong);
        });
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("answer_rights")] List<int>? ListAnswerRight, [JsonProperty("answer_other")] List<int>? ListAnswerOther);
}
