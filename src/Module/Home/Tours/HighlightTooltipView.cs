namespace Pivran.Support.Tooltips;

/// <summary>
/// A tour of one step: a frame around its target and a bubble beside that. A tap on the target is the step's success.
/// The scene decides whether an overlay blocks everything else, and whether Zur comes in before the bubble.
/// </summary>
public abstract class HighlightTooltipView : BaseTooltipView
{
    [Scene] TourFrame highlight;
    [Scene] TourBubble bubbleText;
    [Scene] Button skipButton;
    [Scene] ImageWithClickThroughAreas? overlay;
    [Scene] TourZur? zur;
    [Scene] Vector2 zurPosition = Vector2.Zero, maxScale = Vector2.One;

    /// <summary>Empty until the layout of the first frame has placed the target.</summary>
    SceneObject? currentTarget;

    protected virtual Vector2 HighlightPadding => new(10);

    /// <summary>How far above the frame the bubble stands; below it, if negative.</summary>
    protected abstract float BubbleTextOffset { get; }

    protected virtual bool FollowsTarget => false;

    protected virtual bool ShowsBubbleWithoutTarget => true;

    public override void Initialize(TooltipStep step, SceneObject? target)
    {
        skipButton.Clicked += Skip;
        highlight.Owner.SetActive(target is not null);
        bubbleText.Owner.SetActive(zur is null && (target is not null || ShowsBubbleWithoutTarget));
        if (target is not null)
        {
            overlay?.AddClickThroughArea(target);
            MatchAfterLayout(target).Forget();
        }

        zur?.GlideTo(zurPosition, maxScale);
        zur?.Enter(() => bubbleText.Owner.SetActive(true));
    }

    protected virtual void Skip() => InvokeSkip();

    protected override void OnLateFrame()
    {
        if (currentTarget is null)
            return;

        // A frame around nothing would follow the child to the next screen.
        if (currentTarget.IsMissing() || !currentTarget.ActiveInHierarchy)
            InvokeSkip();
        else if (FollowsTarget)
            Match(currentTarget);
    }

    /// <summary>At once, too: the frame must not be seen at its place in the scene first.</summary>
    async Task MatchAfterLayout(SceneObject target)
    {
        Match(target);
        await Wait.EndOfFrame(DestroyToken);
        if (!target.IsMissing())
            Match(currentTarget = target);
    }

    void Match(SceneObject target)
    {
        highlight.Match(target, HighlightPadding);
        highlight.Place(bubbleText, new(0.5f, BubbleTextOffset > 0 ? 1 : 0), new(0, BubbleTextOffset));
    }
}
