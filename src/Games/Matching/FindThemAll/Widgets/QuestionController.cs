using Pivran.Game.Helper;

namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>The sign that shows and reads the question.</summary>
public sealed class QuestionController : Component
{
    [Scene] Text textQuestion;

    /// <summary>The pieces of the question, in reading order.</summary>
    public List<AudioClip?> ListAudioQuestion { get; set; } = [];

    public List<string?> ListTextQuestion { get; set; } = [];

    /// <summary>The world position where it waits between turns.</summary>
    public Vector2 OriginPos { get; private set; }

    public void SetTextQuestion() => textQuestion.Value = string.Concat(ListTextQuestion.Select(piece => $"{piece} "));

    public Task HandlePlayAudioQuestion(CancellationToken cancel) => PlayAudioHelper.Say(ListAudioQuestion, cancel);

    public Task Move(Vector2 to, float seconds, CancellationToken cancel) =>
        Owner.MoveTo(to, seconds).Eased(Ease.Linear).Await(cancel);

    protected override void OnWake() => OriginPos = Owner.Position;
}
