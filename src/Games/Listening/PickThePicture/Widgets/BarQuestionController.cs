using Pivran.Game.Helper;

namespace Pivran.Game.ChooseAnOption;

/// <summary>The sign with the asked word, which it says when it is touched.</summary>
public sealed class BarQuestionController : GameButton
{
    [Scene] Text question;

    Vector2 originPos;

    public AudioClip? AudioQuestion { get; set; }

    public void SetQuestion(string? text) => question.Value = text ?? "";

    public Task Move(Vector2 to, float seconds, CancellationToken cancel) =>
        Owner.MoveTo(to, seconds).Eased(Ease.InOutBack).Await(cancel);

    public Task MoveBack(CancellationToken cancel) => Move(originPos, 1, cancel);

    protected override void OnWake()
    {
        base.OnWake();
        originPos = Owner.Position;
    }

    protected override void OnClick() => PlayAudioHelper.PlayAudio(AudioQuestion, isShareAudioSource: true);
}
