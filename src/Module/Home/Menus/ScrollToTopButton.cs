using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>Fades in once its list has left the top. It cannot be tapped while it fades.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class ScrollToTopButton : Component
{
    const float JumpSeconds = 0.5f;

    [Scene] float fadeDuration = 0.3f;
    [Scene] int showButtonThreshold = 1;
    [Scene] TrackableButton button;

    RecycledList? scroller;
    CanvasGroup canvasGroup;
    Tween? fadeTween;
    bool isButtonVisible;

    public void SetScroller(RecycledList? list)
    {
        scroller?.Scrolled -= HandleScrollerScrolled;
        scroller = list;
        scroller?.Scrolled += HandleScrollerScrolled;
    }

    public void ScrollToTop()
    {
        // Up to the list's very start, with whatever margin it has above its first cell.
        if (scroller is { ViewportSize: > 0 } list)
            list.JumpTo(0, viewportOffset: list.StartOf(0) / list.ViewportSize, ease: Ease.OutCubic, seconds: JumpSeconds);
    }

    protected override void OnWake()
    {
        canvasGroup = Owner.Require<CanvasGroup>();
        canvasGroup.Alpha = 0;
        canvasGroup.Interactable = false;
        canvasGroup.BlocksTouches = false;
    }

    protected override void OnStart() => button.OnClick += ScrollToTop;

    protected override void OnDestroy()
    {
        fadeTween?.Kill();
        button.OnClick -= ScrollToTop;
        SetScroller(null);
    }

    // An empty list counts as being at the top: the button must not outlast the stories that it led back through.
    void HandleScrollerScrolled(RecycledList list)
    {
        var show = list.Count > 0 && list.FirstVisibleIndex >= showButtonThreshold;
        if (show == isButtonVisible)
            return;

        isButtonVisible = show;
        fadeTween?.Kill();
        canvasGroup.Interactable = false;
        canvasGroup.BlocksTouches = true;
        fadeTween = canvasGroup.FadeTo(show ? 1 : 0, fadeDuration).Eased(show ? Ease.OutCubic : Ease.InCubic).Unscaled()
            .OnComplete(() => canvasGroup.Interactable = canvasGroup.BlocksTouches = show);
    }
}
