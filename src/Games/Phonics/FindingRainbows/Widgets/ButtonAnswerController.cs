using PivranBase.Observer;

namespace Pivran.Game.FindingRainbows;

/// <summary>A cloud with a number on it. Between turns it waits outside the screen.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    [Scene] Text answer;
    [Scene] SkeletonGraphic animCloud;
    [Scene] AnimationReference correct, rainbows, wrong, idle;

    Vector2 originPos;
    Tween? flight;

    public string Number { get => answer.Value; set => answer.Value = value; }

    public void PlayAnimationCorrect() => animCloud.Act(correct);

    public void PlayAnimationWrong() => animCloud.Act(wrong);

    public void PlayAnimationRainbow() => animCloud.Play(rainbows);

    public void Popup(float scale, float seconds) => answer.Owner.ScaleTo(scale, seconds);

    public void SetActiveAnswer(bool isShown) => answer.Owner.SetActive(isShown);

    /// <summary>Replaces the flight under way.</summary>
    public Tween Move(Vector2 to, float seconds, Ease ease = Ease.OutCubic)
    {
        flight?.Kill();
        return flight = Owner.MoveTo(to, seconds).Eased(ease);
    }

    public void MoveBack(float seconds) => Move(originPos, seconds, Ease.Linear);

    /// <summary>Makes it a plain cloud again, where it waits for the next turn.</summary>
    public void SetOriginPos()
    {
        Owner.Position = originPos;
        animCloud.Play(idle, loop: true);
        SetActiveAnswer(true);
        IsChosen = false;
    }

    protected override void OnStart() => originPos = Owner.Position;

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
