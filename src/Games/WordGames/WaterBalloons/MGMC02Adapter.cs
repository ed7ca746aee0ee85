using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02Word(int wordId, string text, AudioClip? audio);

/// <param name="words">From left to right, the right one among them.</param>
public sealed record MGMC02TurnData(List<MGMC02Word> words, MGMC02Word correctWord);

public sealed record MGMC02InitStateData(List<MGMC02Word> WordDatas, MGMC02Word CorrectWord);

public sealed record MGMC02AfkStateData(AudioClip? CorrectAudio);

/// <summary>Makes a turn of every right word. One that has no other word to stand beside is left out.</summary>
public sealed class MGMC02Adapter : LessonAdapter<MGMC02TurnData>
{
    protected override IEnumerable<MGMC02TurnData> MakeTurns(GameModel model)
    {
        var count = 0;
        foreach (var entry in model.Config<DataServer>().ListDataTurnServer ?? [])
        {
            var others = Read(model, entry.ListAnswerOther);
            var rights = Read(model, entry.ListAnswerRight);
            foreach (var right in rights)
            {
                var wrong = WrongWords.Beside(right.text, others, word => word.text, fallback: rights.Concat(others));
                if (wrong.Count == 0) continue;
                List<MGMC02Word> words = [right, .. wrong];
                DebugPivran.Log(() => $"CountListAnswer{words.Count}");
                yield return new(Chance.Shuffled(words), right);
                count++;
            }
        }

        DebugPivran.Log(() => $"CountTurn{count}");
    }

    protected override T DataOf<T>(MGMC02TurnData turn) => Serve<T>(
        () => new MGMC02InitStateData(turn.words, turn.correctWord),
        () => new MGMC02AfkStateData(turn.correctWord.audio));

    static List<MGMC02Word> Read(GameModel model, List<int>? ids) =>
        ids.SelectPlayable(id => new MGMC02Word(id, model.Word(id).Text, model.Word(id).ListAudio.FirstOrDefault()?.AudioClip));

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("answer_rights")] List<int>? ListAnswerRight, [JsonProperty("answer_other")] List<int>? ListAnswerOther);
}
