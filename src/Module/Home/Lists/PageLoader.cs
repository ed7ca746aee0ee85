using Pivran.Data;

namespace Pivran.Manager.Home;

/// <summary>Fills a grid page by page as the child scrolls. One load runs at a time, and one that has failed can be repeated.</summary>
/// <param name="fetch">Gives the page of that number, from 1, and of that size.</param>
public sealed class PageLoader<T>(ContentGrid<T> grid, Func<int, int, CancellationToken, Task<List<T>>> fetch) : IDisposable
    where T : DataContentItem
{
    const int PAGE_SIZE = 20;

    readonly PageReader<T> reader = new(PAGE_SIZE, async (page, size, load) => ContentPage.Of(await fetch(page, size, load), size));
    CancellationTokenSource? loadingCts;

    public required Action<Exception> Failed { get; init; }

    /// <summary>Called when the list was closed or began anew before its next page had arrived.</summary>
    public Action? Cancelled { get; init; }

    public bool IsLoading { get; private set; }

    public bool FoundNothing => reader.FoundNothing;

    /// <summary>Empties the grid and goes back to the first page. One that is still on its way is dropped.</summary>
    public void Reset()
    {
        Dispose();
        reader.Restart();
        grid.ClearData();
    }

    public async Task LoadNext()
    {
        if (IsLoading || !reader.IsReady)
            return;

        Dispose();
        IsLoading = true;
        var load = (loadingCts = new()).Token;
        try
        {
            // What the child has finished stays where it is shown.
            reader.FindMoved(grid.Items);
            if (await reader.ReadNext(load) is { Count: > 0 } page)
                grid.AddData(page);
        }
        catch (Exception error)
        {
            if (error is OperationCanceledException || load.IsCancellationRequested)
                Cancelled?.Invoke();
            else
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
