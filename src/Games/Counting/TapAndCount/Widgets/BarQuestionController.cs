using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

/// <summary>The banner that shows and reads a question.</summary>
public sealed class BarQuestionController : Component
{
    [Scene] Text textQuestion;

    List<string> listTextQuestion = [];
    List<AudioClip?> listAudioQuestion = [];
    Tween? sliding;

    public Vector2 OriginPos { get; private set; }

    public void SetListTextQuestion(List<string> texts) => listTextQuestion = texts;

    public void SetListAudioQuestion(List<AudioClip?> clips) => listAudioQuestion = clips;

    /// <summary>Writes the texts that it was given last.</summary>
    public void SetTextQuestion() => textQuestion.Value = string.Concat(listTextQuestion.Select(text => $"{text} "));

    public Task PlayQuestionAudio(CancellationToken cancel) => PlayAudioHelper.Say(listAudioQuestion, cancel);

    /// <summary>Replaces the slide under way: a quick child calls the banner back before it has left.</summary>
    public Tween SlideTo(Vector2 position, Ease ease)
    {
        sliding?.Kill();
        return sliding = Owner.MoveTo(position, 0.5f).Eased(ease);
    }

    protected override void OnWake() => OriginPos = Owner.Position;
}
