using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02Word(int WordId, string Text, AudioClip? Audio);

/// <param name="Words">From left to right, the right one among them.</param>
public sealed record MGMC02TurnData(List<MGMC02Word> Words, MGMC02Word CorrectWord);

public sealed record MGMC02InitStateData(List<MGMC02Word> WordDatas, MGMC02Word CorrectWord);

public sealed record MGMC02AfkStateData(AudioClip? CorrectAudio);

/// <summary>Makes a turn of every right word. One that has no other word to stand beside is left out.</summary>
public sealed class MGMC02Adapter : LessonAdapter<MGMC02TurnData>
{
    const int Distractors = 2;

    protected override IEnumerable<MGMC02TurnData> MakeTurns(GameModel model)
    {
        foreach (var entry in model.Config<DataServer>().Data ?? [])
        {
            var others = Read(model, entry.ListAnswerOther);
            var rights = Read(model, entry.ListAnswerRight);
            foreach (var right in rights)
            {
                var pool = others.FindAll(word => word.Text != right.Text);
                if (pool.Count < Distractors) pool = [.. rights.Where(word => word.Text != right.Text), .. pool];
                if (pool.Count > 0) yield return new(Chance.Shuffled([right, .. Chance.Shuffled(pool).Take(Distractors)]), right);
            }
        }
    }

    protected override T DataOf<T>(MGMC02TurnData turn) => Serve<T>(
        () => new MGMC02InitStateData(turn.Words, turn.CorrectWord),
        () => new MGMC02AfkStateData(turn.CorrectWord.Audio));

    static List<MGMC02Word> Read(GameModel model, List<int>? ids) =>
    [
        .. from id in ids ?? []
           let word = model.Word(id)
           select new MGMC02Word(id, word.Text, word.ListAudio.FirstOrDefault()?.AudioClip),
    ];

    sealed record DataServer(List<DataTurnServer>? Data);

    sealed record DataTurnServer(
        [JsonProperty("answer_rights")] List<int>? ListAnswerRight, [JsonProperty("answer_other")] List<int>? ListAnswerOther);
}
