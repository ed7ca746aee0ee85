/*
 * Shows the time left until the next story, worked out anew at each refresh from the cached
 * creation status and the clock. Events about the user, the course state and the cached status
 * refresh it at once, and OnFrame does so about once a second while it is visible. A story status
 * other than Processing first asks the server, through one task that all counters share. On
 * AIGenStoryHome the counter and the title take turns.
 */
using System.Globalization;
using Pivran.Course;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>While the day's stories are used up, it counts the hours and minutes until the next.</summary>
public sealed class AIGenStoryCounter : Component, EventListener<AIGenStoryStatusChangedEvent>, EventListener<UserChangedEvent>,
    EventListener<CourseStateChangedChannel>, EventListener<AIGenStoryCreationStatusChangedChannel>
{
    static readonly TaggedLog log = new("[AIGenStoryCounter]");

    /// <summary>Every home has a counter, and one request serves them all.</summary>
    static Task<bool>? statusFetch;

    [Scene] CanvasGroup canvasGroup;
    [Scene] Text counterText;

    /// <summary>What gives way to the counter on "My stories".</summary>
    [Scene] SceneObject? title;

    StateName currentState;
    double nextTickAt;

    static AIGenStoryCounter() => Runtime.OnReset(() => statusFetch = null);

    public void RefreshCounter()
    {
        // Set on every refresh, so that one caused by an event also puts the next tick a full
        // second off.
        nextTickAt = Clock.Time + 1;
        var left = ShouldShowCounter() ? TimeLeft() : TimeSpan.Zero;
        var shows = left > TimeSpan.Zero;
        canvasGroup.Alpha = shows ? 1 : 0;
        // Total hours are used because the hours part alone starts again after a day: 26 hours and
        // 5 minutes give "26:05", not "02:05". Seconds are cut off, so the last minute reads
        // "00:00".
        if (shows)
            counterText.Value = $"{(int)left.TotalHours:D2}:{left.Minutes:D2}";
        if (currentState == StateName.AIGenStoryHome)
            title?.SetActive(!shows);
    }

    public void OnMMEvent(AIGenStoryStatusChangedEvent change)
    {
        if (change.Status != AIGenStoryProgressStatus.Processing)
            RefreshFromServer().Forget();
    }

    public void OnMMEvent(UserChangedEvent change) => RefreshCounter();

    public void OnMMEvent(AIGenStoryCreationStatusChangedChannel change) => RefreshCounter();

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        currentState = change.StateName;
        RefreshCounter();
    }

    protected override void OnWake()
    {
        canvasGroup.Interactable = canvasGroup.BlocksTouches = false;
        this.ListenWhileAlive<AIGenStoryStatusChangedEvent>();
        this.ListenWhileAlive<UserChangedEvent>();
        this.ListenWhileAlive<CourseStateChangedChannel>();
        this.ListenWhileAlive<AIGenStoryCreationStatusChangedChannel>();
    }

    protected override void OnEnable() => RefreshCounter();

    /// <summary>
    /// When the time runs out, the refresh hides the counter and the ticking ends with it. It then
    /// takes an event or another call of RefreshCounter to bring it back.
    /// </summary>
    protected override void OnFrame()
    {
        if (canvasGroup.Alpha > 0 && Clock.Time >= nextTickAt)
            RefreshCounter();
    }

    /// <summary>A quota for the life of the account never comes back, and the bar of a story in the making comes first.</summary>
    static bool ShouldShowCounter() =>
        AIGenStoryCreationStatusCache.GetCreationStatus() is not (null or { CanCreate: true, Quota: null or { Remaining: > 0 } })
        && !AIGenStoryProgressbar.IsShowing && !AIGenStoryCreationStatusCache.IsTotalQuotaMode();

    /// <summary>
    /// Zero stands for a missing or unreadable time. A time already past gives a negative span,
    /// which RefreshCounter hides just the same.
    /// </summary>
    static TimeSpan TimeLeft()
    {
        var nextAvailableAt = AIGenStoryCreationStatusCache.GetCreationStatus()?.NextAvailableAt;
        return DateTimeOffset.TryParse(nextAvailableAt, CultureInfo.InvariantCulture, out var next)
            ? next - Clock.Now
            : TimeSpan.Zero;
    }

    static async Task<bool> FetchStatus() => await AIGenStoryApiHelper.FetchCreationStatusAsync() is not null;

    async Task RefreshFromServer()
    {
        // A request still running is joined. A finished one, failed or not, gives way to a new
        // one.
        if (statusFetch is not { IsCompleted: false })
            statusFetch = FetchStatus();
        // A false result is only logged, and the refresh below works with whatever the cache
        // holds.
        if (!await statusFetch)
        {
            if (AIGenStoryCreationStatusCache.HasCreationStatus())
                log.Info("Using offline updated cache, refreshing counter");
            else
                log.Warning("No cached status available, hiding counter");
        }

        // The component may have been destroyed during the wait.
        if (!IsDestroyed)
            RefreshCounter();
    }
}
