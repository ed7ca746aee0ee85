using Pivran.Model.Game.Play;
using Pivran.XQ5;

namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed record BERV08ItemData(string Word, int WordId, Sprite? Image, AudioClip? Audio);

public sealed record BERV08Turn(List<BERV08ItemData> ListData);

public sealed record BERV08InitStateData(List<BERV08ItemData> ListOriginData);

/// <summary>Makes a turn of each list of words, and two of a list of five to eight. Nothing is shuffled.</summary>
public sealed class BERV08Adapter : LessonAdapter<BERV08Turn>
{
    const int Jars = 4;

    protected override IEnumerable<BERV08Turn> MakeTurns(GameModel model)
    {
        foreach (var entry in model.Config<QuestionLists>().Data ?? [])
        {
            List<BERV08ItemData> items =
            [
                .. entry.QuestionData.SelectPlayable(id => Read(id, model.Word(id)))
                    .DistinctBy(item => item.Word, WordComparer.ByText),
            ];
            var first = items.Count is > Jars and <= 2 * Jars ? items.Count / 2 : 0;
            if (first > 0) yield return new(items[..first]);
            if (items.Count > 0) yield return new(items[first..]);
        }
    }

    protected override T DataOf<T>(BERV08Turn turn) => Serve<T>(() => new BERV08InitStateData(turn.ListData));

    static BERV08ItemData Read(int id, GameWord word) =>
        new(word.Text, id, word.ListImage.FirstOrDefault()?.Sprite, word.ListAudio.FirstOrDefault()?.AudioClip);
}
