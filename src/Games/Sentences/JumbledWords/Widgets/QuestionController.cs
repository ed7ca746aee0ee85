namespace Pivran.Game.JumbledWords;

/// <summary>The sentence of the turn.</summary>
public sealed class QuestionController : Component
{
    const int NoWord = -1;

    TimedSentence sentence;

    /// <summary>One entry for each tile and its slot.</summary>
    public List<string> ListWordQuestion { get; private set; } = [];

    public void SetQuestion(TimedSentence question)
    {
        sentence = question;
        ListWordQuestion = [.. question.Words.Select(word => word.Word)];
        foreach (var (index, word) in ListWordQuestion.Index()) DebugPivran.Log(() => $"TextWord index{index}_{word}");
    }

    /// <summary>Reads it aloud and names each word in turn, then none once the voice has ended too.</summary>
    public async Task Read(Action<int> highlight, CancellationToken cancel)
    {
        await Task.WhenAll(
            SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, sentence.Clip, cancel), sentence.LightUp(Light, cancel));
        highlight(NoWord);

        void Light(int word, bool isLit)
        {
            if (isLit) highlight(word);
        }
    }
}
