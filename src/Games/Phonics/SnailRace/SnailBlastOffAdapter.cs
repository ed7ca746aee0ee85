using Pivran.Model.Game.Play;

namespace Pivran.Game.SnailBlast;

/// <param name="Turn">Which of the word's three runs this is, from 0.</param>
public sealed record GameplayData(int Turn, List<Phonic> Phonics, AudioClip? SfxWordSlow, AudioClip? SfxWord);

/// <summary>Makes three turns of each word.</summary>
public sealed class SnailBlastOffAdapter : LessonAdapter<GameplayData>
{
    const int MAX_TURN_IN_LESSON = 3;

    protected override IEnumerable<GameplayData> MakeTurns(GameModel model) =>
        BlendedWord.AllOf(model).SelectPlayable(RunsOf).SelectMany(runs => runs);

    protected override T DataOf<T>(GameplayData turn) => Serve<T>(() => turn);

    static IEnumerable<GameplayData> RunsOf(BlendedWord word)
    {
        Log.Info($"countList Audio: {word.Word.ListAudio.Count}");
        var normal = word.Word.NormalClip();
        var slow = word.Word.SlowClip();
        if (slow is null) DebugPivran.Log(() => $"\"{word.Text}\" has no slow reading: the normal one is used.");
        return Enumerable.Range(0, MAX_TURN_IN_LESSON).Select(run => new GameplayData(run, word.Phonics, slow ?? normal, normal));
    }
}
