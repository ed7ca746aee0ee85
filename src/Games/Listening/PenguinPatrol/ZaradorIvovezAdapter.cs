using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.ZaradorIvovez;

public sealed class ZaradorIvovezAdapter : LessonAdapter<Turn>
{
    [Scene] List<HomeController> houses;

    Camera? sceneCamera;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        sceneCamera = model.SceneCamera;
        return model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry =>
        {
            var asked = model.Word(entry.IDWordQuestion);
            var answers = model.Words(entry.ListIDWordAnswer, word =>
                new Answer(WordComparer.ByText.Equals(word.Text, asked.Text), word.Text ?? ""));
            if (answers.Count > houses.Count) throw new InvalidDataException($"\"{asked.Text}\" has more answers than houses.");
            if (!answers.Exists(answer => answer.IsCorrect)) throw new InvalidDataException($"No house says \"{asked.Text}\".");
            return new Turn(new Question(asked.FirstClip()), answers);
        });
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(new QuestionAudio(turn.Question.AudioQuestion), GetListButtonAnswer(turn.ListAnswer)),
        () => new NameGameData(sceneCamera));

    /// <summary>In a new order each time.</summary>
    static List<LabelAnswer> GetListButtonAnswer(List<Answer> answers) =>
        Chance.Shuffled(answers).ConvertAll(answer => new LabelAnswer(answer.IsCorrect, answer.TextAnswer));

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion, [JsonProperty("answer_w")] List<int>? ListIDWordAnswer);
}
