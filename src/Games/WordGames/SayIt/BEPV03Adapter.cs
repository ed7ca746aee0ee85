using Pivran.Model.Game.Play;
using Pivran.XQ5;

namespace Pivran.Game.BEPV03;

/// <summary>A word or sentence to be spoken. One without an icon is shown as a sentence.</summary>
public sealed record BEPV03ItemData(string Text, Sprite? Icon, AudioClip? Audio, VideoClip? Video, int WordId);

/// <summary>Every id of every list is a turn, in their order.</summary>
public sealed class BEPV03Adapter : LessonAdapter<BEPV03ItemData>
{
    protected override IEnumerable<BEPV03ItemData> MakeTurns(GameModel model) =>
        from entry in model.Config<QuestionLists>().Data ?? []
        from item in entry.QuestionData.SelectPlayable(id => Read(id, model.Word(id)))
        select item;

    protected override T DataOf<T>(BEPV03ItemData turn) => Serve<T>(
        () => new BEPV03InitStateData(turn, IsFirstTurnVideo: false),
        () => new BEPV03IntroStateData(turn),
        () => new BEPV03RecordBeginStateData(turn),
        () => turn);

    static BEPV03ItemData Read(int id, GameWord word)
    {
        if (word.ListImage.Count == 0) DebugPivran.Log(() => "Image null");
        return new(
            word.Text, word.ListImage.FirstOrDefault()?.Sprite, word.FirstClip(), word.ListVideo.FirstOrDefault()?.VideoClip, id);
    }
}
