namespace Pivran.Manager.Home;

/// <summary>Fills a list page by page. One load runs at a time, and a short, empty or failed page is the last.</summary>
/// <param name="fetch">Gives the page of that number, from 1, and of that size.</param>
public sealed class PageLoader<T>(Func<int, int, CancellationToken, Task<List<T>>> fetch, Action<List<T>> append) : IDisposable
{
    const int PAGE_SIZE = 20;

    CancellationTokenSource? loadingCts;
    int currentPage = 1;
    bool hasMoreData = true;

    public required Action<Exception> Failed { get; init; }

    /// <summary>Called when the list was closed or began anew before its next page had arrived.</summary>
    public Action? Cancelled { get; init; }

    public bool IsLoading { get; private set; }

    /// <summary>The paging has ended without a single item.</summary>
    public bool FoundNothing => currentPage == 1 && !hasMoreData;

    /// <summary>Goes back to the first page. One that is still on its way is dropped.</summary>
    public void Reset()
    {
        Dispose();
        currentPage = 1;
        hasMoreData = true;
    }

    public async Task LoadNext()
    {
        if (IsLoading || !hasMoreData)
            return;

        Dispose();
        IsLoading = true;
        var load = (loadingCts = new()).Token;
        try
        {
            var page = await fetch(currentPage, PAGE_SIZE, load);
            load.ThrowIfCancellationRequested();
            hasMoreData = page.Count >= PAGE_SIZE;
            if (page.Count == 0)
                return;

            currentPage++;
            append(page);
        }
        catch (Exception error)
        {
            if (error is OperationCanceledException || load.IsCancellationRequested)
            {
                Cancelled?.Invoke();
                return;
            }

            hasMoreData = false;
            Failed(error);
        }
        finally
        {
            if (!load.IsCancellationRequested)
                IsLoading = false;
        }
    }

    public void Dispose()
    {
        loadingCts?.Cancel();
        loadingCts?.Dispose();
        loadingCts = null;
        IsLoading = false;
    }
}
