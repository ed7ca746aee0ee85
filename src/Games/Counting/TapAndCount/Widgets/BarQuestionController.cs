using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

/// <summary>The banner that shows and reads a question.</summary>
public sealed class BarQuestionController : Component
{
    [Scene] Text textQuestion;

    List<AudioClip?> listAudioQuestion = [];
    Tween? sliding;

    public Vector2 OriginPos { get; private set; }

    public void SetQuestion(MiniTurn miniTurn)
    {
        listAudioQuestion = miniTurn.DataQuestion.ConvertAll(piece => piece.AudioQuestion);
        textQuestion.Value = string.Concat(miniTurn.DataQuestion.Select(piece => $"{piece.TextQuestion} "));
    }

    public async Task PlayQuestionAudio(CancellationToken cancel)
    {
        foreach (var clip in listAudioQuestion) await PlayAudioHelper.PlayAudio(clip, cancel);
    }

    /// <summary>Replaces the slide under way: a quick child calls the banner back before it has left.</summary>
    public Tween SlideTo(Vector2 position, Ease ease)
    {
        sliding?.Kill();
        return sliding = Owner.MoveTo(position, 0.5f).Eased(ease);
    }

    protected override void OnWake() => OriginPos = Owner.Position;
}
