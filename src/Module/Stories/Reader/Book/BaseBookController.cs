using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Support;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// The book of every story player. It keeps a ring of at most five page shells, which the story kind's assembler fills,
/// and hands each page that opens to the reading mode.
/// </summary>
[Requires(typeof(CurlBook))]
public abstract partial class BaseBookController : Component
{
    const int MostShells = 5;

    protected IStoryAssembler? storyAssembler;
    protected IBookModeController? currentModeController;

    /// <summary>Set while a page slides away to be read again; the book takes no touches meanwhile.</summary>
    protected bool isResetAnimating;

    protected int previousPageIndex;

    /// <summary>The loads under way. Until they end, a neighbour's shell holds an earlier page and must stay covered.</summary>
    int pagesBinding;

    /// <summary>With the new page's index, before its action runs: a listener may lay something over the page first.</summary>
    public event Action<int>? OnPageFlipCompleted;

    public event Action? OnPageIsDragging;

    /// <summary>True if the page is going to turn.</summary>
    public event Action<bool>? OnPageDragEnded;

    public CurlBook Book => field ??= Owner.Require<CurlBook>();
    public FlipMode CurrentFlipMode => Book.Mode;
    public int CurrentPaper => Book.CurrentPaper;

    /// <summary>The number of shells, not of the story's pages.</summary>
    public int TotalPages => Book.Papers.Length;

    public bool IsInteractable { get => Book.Interactable; set => Book.Interactable = value; }

    /// <summary>A <see cref="PageFlipper"/> is turning a page.</summary>
    public bool IsPageFlipping { get; set; }

    public bool IsNarrationPlaying { get; set; }

    /// <summary>Something on the page moves, mostly because the child has tapped it.</summary>
    public virtual bool IsAnimationPlaying => false;

    /// <summary>
    /// The child sees a page that lies still and has been read, and is not busy with its words. A page that is filmed waits
    /// without a hint.
    /// </summary>
    public bool IsWaitingForSwipe =>
        IsAtRest && !IsAnimationPlaying && !floatingText.Owner.ActiveSelf && !IsCovered && !ControlMenu.IsOpen
        && !AreElementInteractionsBlocked() && currentModeController is { IsWaitingForSwipe: true };

    /// <summary>By a popup or a tour.</summary>
    static bool IsCovered => PopupHelper.Instance.IsBusy()
        || SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager)?.IsTooltipActive() == true;

    public virtual bool IsAtLastPage() => Book.CurrentPaper >= Book.TotalPageCount - 1;

    /// <summary>The shell of that index, or none.</summary>
    public SceneObject? GetFrontPage(int pageIndex) => Book.Papers.ElementAtOrDefault(pageIndex)?.Front;

    /// <summary>Opens the first page again, whatever the book is in the middle of.</summary>
    public abstract Task ReplayStory();

    /// <summary>Opens the story at its first page. Its page count must be known.</summary>
    public virtual async Task LoadStory(DataStory storyToRead, IStoryAssembler assembler, IBookModeController modeController,
        SceneObject frontPageTemplate, SceneObject backPageTemplate)
    {
        storyAssembler = assembler;
        currentModeController = modeController;
        modeController.Start();

        var pageCount = storyToRead.TotalPageCount ?? throw new InvalidOperationException("The story has no page count.");
        AssembleBook(pageCount, frontPageTemplate, backPageTemplate);
        assembler.UpdateCacheWindow(0);
        await BindPage(0);
        await BindPage(1);
        BeginOncePageIsSeen(modeController).Forget();
    }

    public virtual void AssembleBook(int pageCount, SceneObject frontPageTemplate, SceneObject backPageTemplate)
    {
        Book.WhitePaper?.Destroy();
        Book.WhitePaper = backPageTemplate.Copy(Owner);
        Book.WhitePaper.Name = "SharedWhiteBackPage";

        foreach (var earlier in Book.PageParent.Children.ToArray()) earlier.Destroy();
        Book.Papers = new Paper[Math.Clamp(pageCount, 0, MostShells)];
        for (var i = 0; i < Book.Papers.Length; i++)
        {
            Book.Papers[i] = new Paper(frontPageTemplate.Copy(Book.PageParent));
            Book.Papers[i].Front.Name = $"PageShell_{i}";
        }

        Book.TotalPageCount = pageCount;
        Book.LastFlippablePaper = pageCount - 1;
        Book.CurrentPaper = 0;
        previousPageIndex = 0;
        Book.UpdatePages();
    }

    protected async Task BeginOncePageIsSeen(IBookModeController modeController)
    {
        await UntilPageIsSeen();
        await modeController.TriggerPageAction(0);
    }

    /// <summary>
    /// Behind the curtain, a popup or a tour the child would miss the narrator's first words, and whatever the page asks.
    /// </summary>
    protected async Task UntilPageIsSeen()
    {
        await Transition.UntilOpen(DestroyToken);
        while (IsCovered) await Wait.Frame(DestroyToken);
    }

    protected override void OnWake()
    {
        Book.Flipped += HandleFlipEvent;
        Book.Dragged += RaisePageIsDragging;
        Book.DragEnded += RaisePageDragEnded;
        Book.FellBack += CleanupPreviewPages;
        Book.FlipSoundDue += PlayFlipSound;
    }

    protected override void OnDestroy()
    {
        Book.Flipped -= HandleFlipEvent;
        Book.Dragged -= RaisePageIsDragging;
        Book.DragEnded -= RaisePageDragEnded;
        Book.FellBack -= CleanupPreviewPages;
        Book.FlipSoundDue -= PlayFlipSound;
        currentModeController?.Stop();
    }

    protected virtual void HandleFlipEvent() => EnterPage().Forget();

    /// <summary>Covers the neighbour again that a drag has let the child peek at.</summary>
    protected virtual void CleanupPreviewPages() => Book.UpdateActivePage();

    protected void RaisePageFlipCompleted(int pageIndex) => OnPageFlipCompleted?.Invoke(pageIndex);

    /// <summary>
    /// Puts a page into its shell, if the story has that page. Ends as cancelled if the book is destroyed meanwhile.
    /// </summary>
    protected async Task BindPage(int pageIndex)
    {
        if (storyAssembler is null || Book.FrontOf(pageIndex) is not { } shell) return;
        pagesBinding++;
        try
        {
            await storyAssembler.LoadAndBindPageContent(shell, pageIndex);
        }
        finally
        {
            pagesBinding--;
        }

        DestroyToken.ThrowIfCancellationRequested();
    }

    static void PlayFlipSound(AudioClip? clip) => PlayAudioHelper.PlayAudio(clip);

    void RaisePageIsDragging() => OnPageIsDragging?.Invoke();

    void RaisePageDragEnded(bool pageChanged) => OnPageDragEnded?.Invoke(pageChanged);

    async Task EnterPage()
    {
        IsPageFlipping = false;
        if (storyAssembler is null || currentModeController is null) return;
        var page = Book.CurrentPaper;
        if (page >= Book.TotalPageCount)
        {
            currentModeController.NotifyReadingCompleted();
            return;
        }

        storyAssembler.CleanupPageContent(Book.FrontOf(previousPageIndex));
        previousPageIndex = page;
        storyAssembler.UpdateCacheWindow(page);
        await BindPage(Book.Mode == FlipMode.RightToLeft ? page + 1 : page - 1);

        // A replay has overtaken the load.
        if (Book.CurrentPaper != page) return;
        HideFoatingText();
        RaisePageFlipCompleted(page);
        await UntilPageIsSeen();
        if (Book.CurrentPaper == page) await currentModeController.TriggerPageAction(page);
    }
}
