namespace Pivran.Manager.Story.Shared;

/// <summary>Binds animated pages, whose views take further pictures and sounds from the bundle themselves.</summary>
/// <param name="bundlePath">None for pages that come from no bundle.</param>
/// <param name="tag">What its lines in the log begin with.</param>
public abstract class AnimatedPageAssembler<TPage, TAnimation>(
    PageCache<TPage> contentManager, IBookModeController mode, string? bundlePath, string tag)
    : PageAssembler<TPage>(contentManager, mode) where TPage : StoryPage where TAnimation : PageAnimationView
{
    readonly TaggedLog log = new(tag);

    protected override void Prepare(IPageView<TPage> view)
    {
        if (bundlePath is not null) (view as AnimatedPageView<TPage, TAnimation>)?.SetBundlePath(bundlePath);
    }

    protected override void LogInitialization()
    {
        if (IsInitialized) log.Info("Initialization successful");
        else log.Error("Initialization failed");
    }
}
