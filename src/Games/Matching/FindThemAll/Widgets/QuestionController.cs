using Pivran.Game.Helper;

namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>The sign that shows and reads the question.</summary>
public sealed class QuestionController : Component
{
    [Scene] Text textQuestion;

    List<AudioClip?> listAudioQuestion = [];

    /// <summary>The world position where it waits between turns.</summary>
    public Vector2 OriginPos { get; private set; }

    public void SetTextQuestion(Question question)
    {
        listAudioQuestion = question.ListAudioQuestion;
        textQuestion.Value = string.Concat(question.ListTextQuestion.Select(piece => $"{piece} "));
    }

    public async Task HandlePlayAudioQuestion(CancellationToken cancel)
    {
        foreach (var clip in listAudioQuestion) await PlayAudioHelper.PlayAudio(clip, cancel);
    }

    public Task Move(Vector2 to, float seconds, CancellationToken cancel) =>
        Owner.MoveTo(to, seconds).Eased(Ease.Linear).Await(cancel);

    protected override void OnWake() => OriginPos = Owner.Position;
}
