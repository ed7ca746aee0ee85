namespace Pivran.Game.ChooseAnOption;

/// <summary>The sign with the asked word.</summary>
public sealed class BarQuestionController : Component
{
    [Scene] Text question;

    Vector2 originPos;

    public AudioClip? AudioQuestion { get; set; }

    public void SetQuestion(string? text) => question.Value = text ?? "";

    public Task Move(Vector2 to, float seconds, CancellationToken cancel) =>
        Owner.MoveTo(to, seconds).Eased(Ease.InOutBack).Await(cancel);

    public Task MoveBack(CancellationToken cancel) => Move(originPos, 1, cancel);

    protected override void OnWake() => originPos = Owner.Position;
}
