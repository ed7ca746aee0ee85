using PivranBase.Observer;

namespace Pivran.Game.HatchingEggs;

/// <summary>A hen who carries a word.</summary>
public sealed class ButtonMotherHenController : AnswerButton
{
    [Scene] SkeletonGraphic animMotherHen;

    [Scene] public Text Answer { get; set; }

    public AudioClip? AudioAnswer { get; private set; }

    public Vector2 OriginPos { get; private set; }

    public void SetAnswer(Word word)
    {
        Answer.Value = word.Text;
        AudioAnswer = word.AudioText;
        IsCorrect = word.IsCorrect;
    }

    public TrackEntry PlayAnimation(string name, bool loop) => animMotherHen.Play(name, loop)!;

    public void PlayOnce(string name, string then)
    {
        animMotherHen.Play(name);
        animMotherHen.Queue(then, loop: true);
    }

    public Tween RunTo(Vector2 position, string movement)
    {
        PlayAnimation(movement, loop: true);
        return Owner.MoveTo(position, 1).Eased(Ease.Linear);
    }

    public void JumpToStart()
    {
        Owner.Position = OriginPos;
        IsChosen = false;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));

    protected override void OnWake()
    {
        base.OnWake();
        OriginPos = Owner.Position;
    }
}
