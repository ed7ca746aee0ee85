using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ZaradorIvovez;

public sealed class ZaradorIvovezAdapter : LessonAdapter<Turn>
{
    [Scene] List<HomeController> houses;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        foreach (var entry in model.Config<DataServer>().ListDataTurnServer ?? [])
        {
            var asked = model.Word(entry.IDWordQuestion);
            var labels = (entry.ListIDWordAnswer ?? []).ConvertAll(id =>
                new LabelAnswer(id == entry.IDWordQuestion, model.Word(id).Text ?? ""));
            if (labels.Count > houses.Count) throw new InvalidDataException($"\"{asked.Text}\" has more answers than houses.");
            if (!labels.Exists(label => label.IsCorrect)) throw new InvalidDataException($"No house says \"{asked.Text}\".");
            yield return new Turn(asked.FirstClip(), labels);
        }
    }

    protected override T DataOf<T>(Turn turn) =>
        Serve<T>(() => new InitData(turn.AudioQuestion, Chance.Shuffled(turn.ListAnswer)));

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion, [JsonProperty("answer_w")] List<int>? ListIDWordAnswer);
}
