using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

/// <summary>One number button.</summary>
public sealed class AnswerController : AnswerButton
{
    const float PressedScale = 0.8f, PressSeconds = 0.15f, PulseScale = 1.2f, PulseSeconds = 0.3f;

    [Scene] Text answer;

    /// <summary>The spoken number; only the right button has it.</summary>
    public AudioClip? AudioNumber { get; set; }

    /// <summary>Where it waits between the turns.</summary>
    public Vector2 OriginPos { get; private set; }

    public void SetAnswer(string number) => answer.Value = number;

    public void HandleClick() => Bounce(PressedScale, PressSeconds);

    public void ScaleLoop() => Pulse(PulseScale, PulseSeconds);

    public void EndScaleLoop() => ScaleTo(1, PulseSeconds);

    public void MoveAnswer(Vector2 position, float duration) => Owner.MoveTo(position, duration).Eased(Ease.OutCubic);

    protected override void OnStart() => OriginPos = Owner.Position;

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
