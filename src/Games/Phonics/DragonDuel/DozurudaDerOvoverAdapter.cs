using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>One turn, with a mini-turn for each word. Nothing is shuffled.</summary>
public sealed class DozurudaDerOvoverAdapter : LessonAdapter<Turn>
{
    [Scene] ListButtonAnswerController buttons;

    Camera? sceneCamera;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        sceneCamera = model.SceneCamera;
        var words = model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry => MiniTurnOf(entry, model));
        return words.Count == 0 ? [] : [new Turn(words)];
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(GetListMiniTurn(turn.ListMiniTurn)),
        () => new NameGameData(sceneCamera));

    static List<TurnMini> GetListMiniTurn(List<MiniTurn> words) => words.ConvertAll(word =>
    {
        var right = word.ListAnswer.First(sound => sound.IsCorrect);
        return new TurnMini(
            new QuestionLabel(
                word.Question.AudioTextQuestion, right.AudioAnswer, word.Question.TextQuestion, right.TextAnswer),
            word.ListAnswer.ConvertAll(sound => new ButtonAnswer(sound.IsCorrect, sound.AudioAnswer, sound.TextAnswer)));
    });

    /// <summary>Refuses a word that the child could never finish.</summary>
    MiniTurn MiniTurnOf(DataTurnServer entry, GameModel model)
    {
        var word = model.Word(entry.IDWordQuestion);
        var right = model.Word(entry.IDWordRight);
        var sounds = (entry.ListIDWordAnswer ?? []).ConvertAll(model.Word).ConvertAll(sound =>
            new Answer(sound.Text ?? "", sound.FirstClip(), WordComparer.ByText.Equals(sound.Text, right.Text)));
        if (sounds.Count > buttons.Capacity) throw new InvalidDataException($"\"{word.Text}\" has too many sounds.");
        if (!sounds.Exists(sound => sound.IsCorrect))
            throw new InvalidDataException($"The sound to find is not among those of \"{word.Text}\".");
        return new(new Question(word.Text ?? "", word.FirstClip()), sounds);
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("blending")] int IDWordQuestion, [JsonProperty("phonic")] List<int>? ListIDWordAnswer,
        [JsonProperty("answer_right")] int IDWordRight);
}
