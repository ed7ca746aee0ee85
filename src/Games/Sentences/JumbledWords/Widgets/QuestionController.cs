namespace Pivran.Game.JumbledWords;

/// <summary>The sentence of the turn.</summary>
public sealed class QuestionController : Component
{
    const int NoWord = -1;

    public TimedSentence Sentence { get; set; }

    /// <summary>Reads it aloud and names each word in turn, then none once the voice has ended too.</summary>
    public async Task Read(Action<int> highlight, CancellationToken cancel)
    {
        await Task.WhenAll(
            SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Sentence.Clip, cancel), Sentence.LightUp(Light, cancel));
        highlight(NoWord);

        void Light(int word, bool isLit)
        {
            if (isLit) highlight(word);
        }
    }
}
