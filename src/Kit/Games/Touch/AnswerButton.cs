/// <summary>
/// One of the answers among which the child chooses. Its scale at rest is 1. A new change of scale replaces the one under way,
/// and so does a new shake, so that it always comes back to its size and place.
/// </summary>
public abstract class AnswerButton : GameButton
{
    /// <summary>What takes the colour of the verdict; left out, the button's own picture or panel.</summary>
    [Scene] Graphic? verdictOn;

    Color? ownColor;
    Tween? scaling, shaking;

    public bool IsCorrect { get; set; }

    public bool IsPulsing => scaling is { IsActive: true, Id: nameof(Pulse) };

    protected override bool CanBeCarried => true;

    Graphic Judged => verdictOn ?? Owner.Require<Graphic>();

    /// <summary>Colours it as right or wrong.</summary>
    public void ShowVerdict(Color color)
    {
        ownColor ??= Judged.Color;
        Judged.Color = color;
        IsChosen = true;
    }

    /// <summary>Makes it look like the other answers again.</summary>
    public void ClearVerdict()
    {
        if (ownColor is { } color) Judged.Color = color;
        ownColor = null;
        IsChosen = false;
    }

    /// <summary>Ends a pulse too.</summary>
    public Tween ScaleTo(float scale, float seconds, Ease ease = Ease.Linear) =>
        Rescale(Owner.ScaleTo(scale, seconds).Eased(ease));

    /// <summary>To that scale and back to 1, each way in that time: the answer to a finger.</summary>
    public Tween Bounce(float scale, float seconds) => Rescale(new Sequence()
        .Then(Owner.ScaleTo(scale, seconds).Eased(Ease.Linear))
        .Then(Owner.ScaleTo(1, seconds).Eased(Ease.Linear))
        .For(Owner));

    /// <summary>Swells and shrinks, each way in that time, until its scale is next changed.</summary>
    public Tween Pulse(float scale, float seconds, int times = Tween.Forever)
    {
        Owner.Scale = Vector2.One;
        var swelling = Owner.ScaleTo(scale, seconds).Eased(Ease.InOutSine);
        return Rescale(swelling.Looped(2 * times, LoopMode.ThereAndBack).WithId(nameof(Pulse)));
    }

    /// <summary>Ends where it began, also when it is cut short. The strength is in the parent's units.</summary>
    public Tween Shake(float seconds, float strength, int vibrato = 10)
    {
        shaking?.Kill();
        var place = Owner.LocalPosition;
        return shaking = Owner.Shake(seconds, strength, vibrato).OnEnd(() => Owner.LocalPosition = place);
    }

    private protected sealed override void Click()
    {
        IsChosen = true;
        base.Click();
    }

    Tween Rescale(Tween tween)
    {
        scaling?.Kill();
        return scaling = tween;
    }
}
