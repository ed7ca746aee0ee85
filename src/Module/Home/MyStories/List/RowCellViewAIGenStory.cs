using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Localization.SmartString;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>A tile of "My stories": a story, one that is being made, or the one that makes a new story.</summary>
public sealed class RowCellViewAIGenStory()
    : ThumbnailTile<DataAIGenStoryItem>(ImageHelper.ImageType.Story, "[RowCellViewAIGenStory]"),
        EventListener<AIGenStoryReadChannel>, EventListener<AIGenStoryStatusChangedEvent>
{
    const float CREATE_BUTTON_ALPHA_DISABLED = 0.4f;
    const double CREATION_STATUS_REFETCH_INTERVAL = 10;

    static bool isFetchingStatus;
    static double lastFetchAt = double.MinValue;

    [Scene] SceneObject createView, storyView, placeholderView;
    [Scene] Text titleText;
    [Scene] SceneObject statusObject, newTag, untickedBox, tickedBox, createLabel;
    [Scene] AIGenStoryItemProgress generationProgress;
    [Scene] CanvasGroup createButtonGroup;
    [Scene] LocalizedSmartString countdownText, quotaText;

    double nextTickAt;

    static RowCellViewAIGenStory() => Runtime.OnReset(() =>
    {
        isFetchingStatus = false;
        lastFetchAt = double.MinValue;
    });

    /// <summary>Asked of the list, because a tile may be created after the mode was switched on.</summary>
    bool IsInCleanupMode => clickHandler is ControllerAIGenStory { IsInCleanupMode: true };

    public void OnMMEvent(AIGenStoryReadChannel read)
    {
        if (read.StoryId == Data?.Id)
            newTag.SetActive(false);
    }

    public void OnMMEvent(AIGenStoryStatusChangedEvent change)
    {
        if (change is { Status: AIGenStoryProgressStatus.Processing, Progress: { } percent }
            && Data is DataAIGenStoryUi { IsGenerating: true } story && story.Id == change.StoryId)
            generationProgress.SetProgress(story.Id, percent);
    }

    protected override void OnWake()
    {
        base.OnWake();
        this.ListenWhileAlive<AIGenStoryReadChannel>();
        this.ListenWhileAlive<AIGenStoryStatusChangedEvent>();
    }

    protected override void OnFrame()
    {
        if (countdownText.Owner.ActiveSelf && Clock.Time >= nextTickAt)
            TickCountdown();
    }

    protected override void UpdateUI(DataAIGenStoryItem item)
    {
        var story = item as DataAIGenStoryUi;
        createView.SetActive(story is null);
        storyView.SetActive(story is { IsPlaceholder: false });
        placeholderView.SetActive(story is { IsPlaceholder: true });
        newTag.SetActive(AIGenStoryNewTag.IsNew(story));
        generationProgress.Owner.SetActive(story is { IsGenerating: true });
        if (story is null)
            ShowCreateItem();
        else
            ShowStory(story);
    }

    static string Written(TimeSpan left) => left.TotalHours < 1
        ? $"{left.Minutes:D2}:{left.Seconds:D2}"
        : $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";

    /// <summary>One request serves all tiles.</summary>
    static async Task RefetchCreationStatus()
    {
        if (isFetchingStatus || Clock.RealTime - lastFetchAt < CREATION_STATUS_REFETCH_INTERVAL)
            return;

        isFetchingStatus = true;
        lastFetchAt = Clock.RealTime;
        await AIGenStoryApiHelper.FetchCreationStatusAsync();
        isFetchingStatus = false;
    }

    void ShowStory(DataAIGenStoryUi story)
    {
        countdownText.Owner.SetActive(false);
        button.interactable = !story.IsPlaceholder;
        titleText.Value = story.Title;
        titleText.Owner.SetActive(story.IsFinished);
        statusObject.SetActive(story is { IsFinished: false, IsGenerating: false });
        untickedBox.SetActive(IsInCleanupMode);
        tickedBox.SetActive(IsInCleanupMode && story.IsSelected);
        if (story.IsGenerating)
            generationProgress.SetProgress(story.Id, AIGenStoryProgressManager.GetStoryProgress(story.Id));
    }

    void ShowCreateItem()
    {
        var countsDown = !AIGenStoryProgressManager.IsAnyStoryGenerating && StoryCreation.IsOverForToday
            && AIGenStoryCreationStatusCache.TryGetWaitTimeRemaining(out _);
        var isDimmed = !countsDown && (IsInCleanupMode || !StoryCreation.IsPossible);
        button.interactable = StoryCreation.TakesTaps && !IsInCleanupMode;
        createButtonGroup.Alpha = isDimmed ? CREATE_BUTTON_ALPHA_DISABLED : 1;
        createLabel.SetActive(!countsDown);
        countdownText.Owner.SetActive(countsDown);
        if (countsDown)
            TickCountdown();

        var total = AIGenStoryCreationStatusCache.IsTotalQuotaMode()
            ? AIGenStoryCreationStatusCache.GetCreationStatus()?.Quota
            : null;
        quotaText.Owner.SetActive(total is not null);
        if (total is { Limit: var limit })
            quotaText.Show(new() { ["used"] = Math.Clamp(limit - total.Remaining, 0, Math.Max(limit, 0)), ["limit"] = limit });
    }

    void TickCountdown()
    {
        nextTickAt = Clock.Time + 1;
        if (!AIGenStoryCreationStatusCache.TryGetWaitTimeRemaining(out var left))
            return;

        if (left <= TimeSpan.Zero)
        {
            left = TimeSpan.Zero;
            RefetchCreationStatus().Forget();
        }

        countdownText.Show(new() { ["time"] = Written(left) });
    }
}
