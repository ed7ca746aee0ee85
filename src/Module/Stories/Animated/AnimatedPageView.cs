namespace Pivran.Manager.Story.Shared;

/// <summary>
/// A page with animations. All of them play once when its last text block has been narrated, and each again after a tap.
/// </summary>
public abstract class AnimatedPageView<TPage, TAnimation> : StoryPageView<TPage>
    where TPage : StoryPage where TAnimation : PageAnimationView
{
    readonly List<TAnimation> animations = [];

    /// <summary>In the order of the page's file.</summary>
    public IReadOnlyList<TAnimation> Animations => animations;

    protected IAnimationSpineStoryBookController? Book => Owner.GetInParents<IAnimationSpineStoryBookController>();

    protected string? CurrentBundlePath { get; private set; }

    protected override string PictureName => "PageImage";

    public virtual void SetBundlePath(string bundlePath) => CurrentBundlePath = bundlePath;

    public override void Initialize(TPage? data, IBookModeController controller)
    {
        StopAnimations();
        animations.Clear();
        base.Initialize(data, controller);
        if (IsLive) ShowAnimations();
    }

    public override void StartPageLifecycle()
    {
        ShowAnimations();
        StartNarration();
    }

    public override void StartNarration() => NarrateFrom(CurrentTextBlockIndex);

    public override void InterruptCurrentTextBlock()
    {
        base.InterruptCurrentTextBlock();
        StopAnimations();
    }

    public override void Cleanup() => OnPageDisappear();

    public void OnPageDisappear()
    {
        base.Cleanup();
        ResetClickableElements();
    }

    public void ResetClickableElements()
    {
        StopAnimations();
        animations.ForEach(animation => animation.SetShown(false));
    }

    protected override void OnEnable() => ShowAnimations();

    protected override void OnLateFrame()
    {
        base.OnLateFrame();

        // This is repeated in every frame, since a tap can start an animation during the pause.
        foreach (var animation in animations) animation.SetPaused(IsHeld);
        LetHintBlink(!animations.Exists(animation => animation.IsDue));
    }

    protected void ShowAnimations() => animations.ForEach(animation => animation.SetShown(true));

    protected void AddAnimation(TAnimation animation)
    {
        animations.Add(animation);
        Own(animation.Owner);
        animation.PlayingChanged += TellBook;
    }

    /// <summary>In the filmed modes, which block taps, the page is complete without its animations.</summary>
    protected override void OnLastBlockNarrated()
    {
        if (TextBlockCount > 0 && Book?.AreElementInteractionsBlocked() == true) base.OnLastBlockNarrated();
        else StartRoutine(AutoPlayAllAnimationsRoutine());
    }

    /// <summary>A routine of the view, so it ends with the narration and never reports for another page.</summary>
    IEnumerator<Yield> AutoPlayAllAnimationsRoutine()
    {
        animations.ForEach(animation => animation.PlayAnimation());
        while (animations.Exists(animation => animation.IsPlaying)) yield return Yield.Frame;
        ModeController?.OnPageNarrationComplete();
    }

    void StopAnimations() => animations.ForEach(animation => animation.StopAnimation());

    void TellBook(bool isPlaying)
    {
        if (isPlaying) Book?.NotifyAnimationStarted();
        else Book?.NotifyAnimationCompleted();
    }
}
