using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>One turn, with a mini-turn for each word. Nothing is shuffled.</summary>
public sealed class DozurudaDerOvoverAdapter : LessonAdapter<Turn>
{
    [Scene] ListButtonAnswerController buttons;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        var words = (model.Config<DataServer>().ListDataTurnServer ?? []).ConvertAll(entry => MiniTurnOf(entry, model));
        return words.Count == 0 ? [] : [new Turn(words)];
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData([.. turn.ListMiniTurn]));

    TurnMini MiniTurnOf(DataTurnServer entry, GameModel model)
    {
        var word = model.Word(entry.IDWordQuestion);
        var sounds = (entry.ListIDWordAnswer ?? []).ConvertAll(id =>
            new ButtonAnswer(id == entry.IDWordRight, model.Word(id).FirstClip(), model.Word(id).Text ?? ""));
        if (sounds.Count > buttons.Capacity) throw new InvalidDataException($"\"{word.Text}\" has too many sounds.");
        var right = sounds.Find(sound => sound.IsCorrect)
            ?? throw new InvalidDataException($"The sound to find is not among those of \"{word.Text}\".");
        return new(new QuestionLabel(word.FirstClip(), right.AudioAnswer, word.Text ?? "", right.TextAnswer), sounds);
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("blending")] int IDWordQuestion, [JsonProperty("phonic")] List<int>? ListIDWordAnswer,
        [JsonProperty("answer_right")] int IDWordRight);
}
