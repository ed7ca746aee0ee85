using Pivran.Support;

namespace Pivran.Course;

public sealed class TransitionScreenViewData
{
    /// <summary>The drawing order of the transition's canvas.</summary>
    public int CanvasIndex { get; set; }

    /// <summary>There is no old screen to close over.</summary>
    public bool StartsClosed { get; set; }
}

/// <summary>
/// The curtain between two app states: it closes over the old screen, and opens on the new one when that is set up.
/// </summary>
public sealed class TransitionScreenView : ScreenServiceController<TransitionScreenViewData>, INeedsFullFrameRate
{
    [Scene] Canvas canvas;
    [Scene] SkeletonGraphic skeleton;
    [Scene] AnimationReference animationIn;
    [Scene] AnimationReference animationOut;

    /// <summary>A transition is no screen of its own to the host.</summary>
    public override string ScreenKey => "";

    public override void DoIntro(Action? onComplete)
    {
        PlayAnimation(animationIn, onComplete);
        if (Data is { StartsClosed: true })
            skeleton.Advance(skeleton.DurationOf(skeleton.CurrentAnimation));
    }

    public override void DoOutro(Action? onComplete) => PlayAnimation(animationOut, onComplete);

    protected override void OnShow(TransitionScreenViewData data) => canvas.Order = data.CanvasIndex;

    void PlayAnimation(AnimationReference animation, Action? onComplete)
    {
        skeleton.Play(animation)!.Completed += _ => onComplete?.Invoke();
        skeleton.ApplyNow();
    }
}
