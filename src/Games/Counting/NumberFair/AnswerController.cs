using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

/// <summary>One number button.</summary>
[Requires(typeof(Button))]
public sealed class AnswerController : Component
{
    const float PressedScale = 0.8f, PressSeconds = 0.15f;

    [Scene] Text answer;

    Color originColor;

    public bool IsCorrect { get; set; }

    /// <summary>The spoken number; only the right button has it.</summary>
    public AudioClip? AudioNumber { get; set; }

    /// <summary>Where it waits between the turns.</summary>
    public Vector2 OriginPos { get; private set; }

    public void SetAnswer(string number) => answer.Value = number;

    public void ChangeColor(Color color) => answer.Color = color;

    public void ResetColor() => answer.Color = originColor;

    public void SetRaycastTarget(bool isActive) => Owner.Require<Image>().TakesTouches = isActive;

    public void Scale(float endValue, float duration, Action? onComplete = null) =>
        Owner.ScaleTo(endValue, duration).Eased(Ease.Linear).OnComplete(onComplete);

    public void HandleClick() => Scale(PressedScale, PressSeconds, () => Scale(1, PressSeconds));

    public void ScaleLoop(float endValue, float duration) =>
        Owner.ScaleTo(endValue, duration).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack);

    public void ShakeButton(float duration, float strength, int vibrato) => Owner.Shake(duration, strength, vibrato);

    public void MoveAnswer(Vector2 position, float duration) => Owner.MoveTo(position, duration).Eased(Ease.OutCubic);

    public void KillAnimation() => Owner.KillTweens();

    protected override void OnStart()
    {
        (originColor, OriginPos) = (answer.Color, Owner.Position);
        Owner.Require<Button>().Clicked += OnClick;
    }

    void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
