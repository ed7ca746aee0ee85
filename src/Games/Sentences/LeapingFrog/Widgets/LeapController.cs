namespace Pivran.Game.LeapingFrog;

/// <summary>A lily pad: under water while it waits for its word, afloat once it has it.</summary>
public sealed class LeapController : Component
{
    const float DipDistance = 30;

    static readonly Color Yellow = Color.FromBytes(255, 235, 4);

    [Scene] SceneObject objectAnswer, objectHint;
    [Scene] SkeletonGraphic animLeap;
    [Scene] string animationleap, animationMatch;

    [Scene] public Text TextAnswer { get; set; }

    /// <summary>Shown only while this is the pad to be filled.</summary>
    [Scene] public DropTarget Target { get; set; }

    public AudioClip? AudioAnswer { get; private set; }

    public void InitLeap(ButtonAnswer answer)
    {
        AudioAnswer = answer.AudioAnswer;
        TextAnswer.Value = answer.TextAnswer;
    }

    public void HintLeap()
    {
        Target.Owner.SetActive(true);
        objectAnswer.Scale = Vector2.Zero;
        objectAnswer.SetActive(true);
        objectAnswer.ScaleTo(1, 0.2f);
    }

    public void MatchLeap()
    {
        Target.IsUsed = true;
        Target.Owner.SetActive(false);
        objectHint.SetActive(false);
        animLeap.Owner.SetActive(true);
        animLeap.Act(animationMatch);
    }

    /// <summary>Pad and word dip under the frog.</summary>
    public void AnimLeap()
    {
        animLeap.Act(animationleap);
        JumpEffectY(TextAnswer.Owner, DipDistance);
    }

    /// <summary>The last pad stays in view beside the next sentence, and must not be read as part of it.</summary>
    public void FadeWord() => TextAnswer.FadeTo(0, 0.5f);

    public void HightLightText() => TextAnswer.Color = Yellow;

    public void SetOriginalText() => TextAnswer.Color = Color.White;

    static void JumpEffectY(SceneObject target, float jumpDistance)
    {
        var rest = target.AnchoredPosition.Y;
        new Sequence()
            .Then(target.MoveAnchoredYTo(rest - jumpDistance, 0.3f).Eased(Ease.InSine))
            .Then(target.MoveAnchoredYTo(rest, 0.5f).Eased(Ease.OutQuart))
            .For(target);
    }
}
