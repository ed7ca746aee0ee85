/*
 * Turns the lesson's question lists into turns of words with their clips, and wraps a turn as the
 * data of the init state.
 */
using Pivran.Model.Game.Play;
using Pivran.XQ5;

namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01Item(string Text, AudioClip? AudioItem, int WordId);

public sealed record BEIV01PlayData(List<BEIV01Item> LstItem);

public sealed class BEIV01DinosaurAdapter : LessonAdapter<BEIV01PlayData>
{
    protected override IEnumerable<BEIV01PlayData> MakeTurns(GameModel model)
    {
        // Missing data counts as an empty list, so it ends in the exception below.
        var turns = (model.Config<QuestionLists>().Data ?? []).ConvertAll(
            entry => new BEIV01PlayData(entry.QuestionData.SelectPlayable(id => Read(id, model.Word(id)))));
        // Goes before the check, so the first turn, which is read right after it, exists and has a
        // word.
        turns.RemoveAll(turn => turn.LstItem is []);
        if (turns is []) throw new InvalidDataException("There is no word to collect.");
        DebugPivran.Log(() => $"{turns[0].LstItem.Count}");
        foreach (var item in turns[0].LstItem) DebugPivran.Log(() => item.Text);
        return turns;
    }

    protected override T DataOf<T>(BEIV01PlayData turn)
    {
        DebugPivran.Log(() => "getData");
        return Serve<T>(() => new BEIV01DinosaurInitStateData(turn));
    }

    static BEIV01Item Read(int id, GameWord word) => new(word.Text, word.FirstClip(), id);
}
