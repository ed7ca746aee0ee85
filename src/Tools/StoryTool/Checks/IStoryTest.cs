using System.Runtime.CompilerServices;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.StoryTool;

/// <summary>One check that the story tool runs over the pages of an open story.</summary>
public interface IStoryTest
{
    string TestType { get; }

    /// <summary>Asked before the story is opened.</summary>
    bool CanRun(StoryTestContext context);

    /// <summary>Gives the report as JSON.</summary>
    Task<string> RunAsync(StoryTestContext context, CancellationToken cancellationToken);
}

/// <param name="Root">The open reader; none while <see cref="IStoryTest.CanRun"/> is asked.</param>
public sealed record StoryTestContext(DataStory Story, SceneObject? Root, IPageNavigator Pages)
{
    /// <summary>Turns to each page from the open one on, and gives its index once its layout has settled.</summary>
    public async IAsyncEnumerable<int> WalkPages([EnumeratorCancellation] CancellationToken cancel)
    {
        for (var page = Pages.CurrentPage; page < Math.Max(Pages.TotalPages, 1); page++)
        {
            await Pages.GoToAsync(page, cancel);
            await Wait.Frame(cancel);
            yield return page;
        }
    }

    /// <summary>The view that shows the page of that index; failing that, the first that is active.</summary>
    public TView? FindView<TView>(int page, Func<TView, int?> numberOf) where TView : Component =>
        Root!.GetAllInChildren<TView>(includeInactive: true).Find(view => numberOf(view) == page + 1)
            ?? Root.GetInChildren<TView>();
}

public interface IPageNavigator
{
    int TotalPages { get; }

    int CurrentPage { get; }

    /// <summary>Forwards only.</summary>
    Task GoToAsync(int targetPage, CancellationToken cancellationToken);
}

public sealed class BookPageNavigator(BaseBookController bookController) : IPageNavigator
{
    const float FlipSeconds = 0.6f;

    public int TotalPages => bookController.Book.TotalPageCount;

    public int CurrentPage => bookController.CurrentPaper;

    public async Task GoToAsync(int targetPage, CancellationToken cancellationToken)
    {
        if (targetPage < 0 || targetPage >= TotalPages)
            return;

        while (CurrentPage < targetPage)
            await TurnOnePage(cancellationToken);
        await Wait.Frame(cancellationToken);
    }

    async Task TurnOnePage(CancellationToken cancel)
    {
        var isTurned = false;
        bookController.OnPageFlipCompleted += NoteTurn;
        try
        {
            PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.RightToLeft);
            await Wait.Until(() => isTurned, cancel);
        }
        finally
        {
            bookController.OnPageFlipCompleted -= NoteTurn;
        }

        void NoteTurn(int page) => isTurned = true;
    }
}

/// <summary>For a reader without a book: one page.</summary>
public sealed class NullPageNavigator : IPageNavigator
{
    public int TotalPages => 1;

    public int CurrentPage => 0;

    public Task GoToAsync(int targetPage, CancellationToken cancellationToken) => Task.CompletedTask;
}
