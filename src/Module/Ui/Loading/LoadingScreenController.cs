namespace Pivran.Manager.Loading;

/// <summary>The loading screen: the mascot, the bar with its percentage, and lines of text that take turns.</summary>
public sealed class LoadingScreenController : Component
{
    [Scene] SkeletonGraphic mascot;
    [Scene] AnimationReference idleAnimation;
    [Scene] Text contentText;
    [Scene] Slider progressBar;
    [Scene] Text loadingText;
    [Scene] float displayTime = 2;

    List<string> contentItems = [];
    CancellationTokenSource? contentCycle;

    public void UpdateLoadingProgress(float progress)
    {
        progressBar.Value = Math.Clamp(progress, 0, 1);
        loadingText.Value = $"Loading...{(int)MathF.Round(progressBar.Value * 100)}%";
    }

    public void SetContent(IEnumerable<string> items, bool shuffle)
    {
        contentItems = [.. shuffle ? Chance.Shuffled(items) : items];
        contentText.Value = contentItems.FirstOrDefault("");
    }

    public void StartContentCycle()
    {
        StopContentCycle();
        contentCycle = new CancellationTokenSource();
        CycleContent(contentCycle.Token).Forget();
    }

    public void StopContentCycle()
    {
        contentCycle?.Cancel();
        contentCycle?.Dispose();
        contentCycle = null;
    }

    protected override void OnStart() => mascot.Play(idleAnimation, loop: true);

    /// <summary>The next boot begins with an empty bar, not with the full one of the last.</summary>
    protected override void OnDisable() => UpdateLoadingProgress(0);

    protected override void OnDestroy() => StopContentCycle();

    async Task CycleContent(CancellationToken stop)
    {
        for (var turn = 0; contentItems.Count > 0; turn++)
        {
            contentText.Value = contentItems[turn % contentItems.Count];
            await Wait.Seconds(displayTime, stop);
        }

        contentText.Value = "";
    }
}
