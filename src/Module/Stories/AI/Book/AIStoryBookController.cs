using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The book of an AI story. Its shells are empty: the assembler lays pooled page views into them.</summary>
public sealed partial class AIStoryBookController : PictureBookController
{
    const int CacheWindowSize = 2;

    /// <summary>On which the drag under way began, and by which finger.</summary>
    AnswerButtonBase? carriedAnswer;

    int? carryingPointer;

    /// <summary>The child dragged the last page forward.</summary>
    public event Action? OnAttemptToFlipPastLastPage;

    public event Action? OnReadingCompleted;

    /// <summary>With the page's place in the book.</summary>
    public event Action<int>? OnPageNarrationComplete;

    /// <summary>With the page's place in the book, and the block's index or the number of blocks.</summary>
    public event Action<int, int>? OnTextBlockNarrationComplete, OnPageBlocksRegistered;

    /// <summary>Set by <see cref="LoadStory"/>, before any page is bound.</summary>
    public AIStoryReadingController ReadingModeController { get; private set; }

    internal AIStoryContentManager ContentManager { get; private set; }

    /// <summary>The view that lies in each shell.</summary>
    internal Dictionary<SceneObject, AIBasePage> ActiveContentMap { get; } = [];

    public async Task LoadStory(IAIStoryContentDataProvider provider, IStoryAssembler assembler, AIStoryReadingController mode)
    {
        storyAssembler = assembler;
        currentModeController = ReadingModeController = mode;
        mode.OnReadingCompleted += () => OnReadingCompleted?.Invoke();

        var pageCount = await provider.GetTotalPageCountAsync();
        DestroyToken.ThrowIfCancellationRequested();
        ContentManager = new(provider, pageCount, CacheWindowSize);
        if (pageCount == 0)
        {
            Log.Error("Failed to load AI story page data.");
            return;
        }

        AssembleBook(pageCount, FrontPage, BackPage);
        HideZur();
        await BindPage(0);
        await BindPage(1);
        HandleZurVisibility(oldPage: null, GetCurrentPage());
        BeginOncePageIsSeen(mode).Forget();
    }

    /// <summary>The view of that page, if it is bound.</summary>
    public AIBasePage? GetPage(int pageIndex) => ActiveContentMap.Values.FirstOrDefault(page => page.BookIndex == pageIndex);

    public AIBasePage? GetCurrentPage() => GetPage(CurrentPaper);

    public async Task<AIBasePage?> GetOrBindPage(int pageIndex)
    {
        if (GetPage(pageIndex) is { } page) return page;
        Log.Warning($"Content for page {pageIndex} was not preloaded. Loading now.");
        await BindPage(pageIndex);
        return GetPage(pageIndex);
    }

    public void PauseCurrentPage() => GetCurrentPage()?.Pause();

    public void ResumeCurrentPage() => GetCurrentPage()?.Resume();

    public void InvokeOnPageNarrationComplete(int pageIndex) => OnPageNarrationComplete?.Invoke(pageIndex);

    public void InvokeOnTextBlockNarrationComplete(int pageIndex, int blockIndex) =>
        OnTextBlockNarrationComplete?.Invoke(pageIndex, blockIndex);

    public void InvokeOnPageBlocksRegistered(int pageIndex, int totalBlocks) =>
        OnPageBlocksRegistered?.Invoke(pageIndex, totalBlocks);

    /// <summary>Slides a plain story page in anew. Any other page stays as it is, and is called back at once.</summary>
    public void PerformPageReset(Action<AIBasePage?> onComplete)
    {
        if (isResetAnimating) return;
        var page = GetCurrentPage();
        if (page is StoryPage { PageData.HasOverlay: false } plain)
        {
            PerformPageReset(plain.Picture, _ => onComplete(plain), ReadingModeController);
            return;
        }

        if (page is null) Log.Warning("Reset requested, but no active page view found.");
        else Log.Info($"Cannot reset page of type '{page.PageData.PageType}'. Reset is only for story pages.");
        onComplete(page);
    }

    /// <summary>Every page gets a new view, so the activities begin afresh too.</summary>
    public override async Task ReplayStory()
    {
        await base.ReplayStory();
        foreach (var (shell, page) in ActiveContentMap.ToArray())
        {
            if (page.BookIndex > 1) storyAssembler?.CleanupPageContent(shell);
        }
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (carryingPointer is null)
        {
            carryingPointer = pointer.PointerId;
            carriedAnswer = Input.ObjectsAt(pointer.PressPosition).FirstOrDefault()?.GetInParents<AnswerButtonBase>();
        }

        base.OnBeginDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        if (pointer.PointerId != carryingPointer) return;
        carryingPointer = null;
        if (carriedAnswer is { } answer && !pointer.IsCancelled && (!IsMeantForPage(pointer) || IsSlipOn(answer, pointer)))
            Input.SendClick(answer.Owner, pointer);
    }

    /// <summary>Who carries an answer to Zur gives it to him.</summary>
    protected override bool IsMeantForPage(PointerEvent pointer) =>
        carriedAnswer is null || !ZurController.Owner.WorldBounds.Contains(pointer.WorldPosition);

    /// <summary>A tap whose finger has slipped, but not so far that it would turn the page.</summary>
    static bool IsSlipOn(AnswerButtonBase answer, PointerEvent pointer) =>
        Vector2.Distance(pointer.PressPosition, pointer.Position) < CurlBook.TurnDistance
        && answer.Owner.WorldBounds.Contains(pointer.WorldPosition);

    protected override void OnMouseDragRightPage()
    {
        if (!IsAtLastPage() || Book.IsTweening) base.OnMouseDragRightPage();
        else if (carriedAnswer is null) OnAttemptToFlipPastLastPage?.Invoke();
    }

    protected override void HandleFlipEvent() => TurnTo(CurrentPaper).Forget();

    async Task TurnTo(int pageIndex)
    {
        IsPageFlipping = false;
        var oldPage = GetPage(previousPageIndex);
        oldPage?.OnPageWillDisappear();
        if (pageIndex >= Book.TotalPageCount)
        {
            ReadingModeController.NotifyReadingCompleted();
            return;
        }

        previousPageIndex = pageIndex;
        await BindPage(Book.Mode == FlipMode.RightToLeft ? pageIndex + 1 : pageIndex - 1);

        // A replay has overtaken the load.
        if (CurrentPaper != pageIndex) return;
        HideFoatingText();
        storyAssembler?.UpdateCacheWindow(pageIndex);
        RaisePageFlipCompleted(pageIndex);
        await UntilPageIsSeen();
        if (CurrentPaper != pageIndex) return;
        HandleZurVisibility(oldPage, GetCurrentPage());
        await ReadingModeController.TriggerPageAction(pageIndex);
    }
}
