using Pivran.Config;
using Pivran.Data;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AIStories;
using Pivran.Model;
using Pivran.Service.Helper;
using Pivran.Support.Notification;
using Pivran.Tracking;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed record CourseHomeAIGenStoryStateDependency(
    AIGenStoryProgressManager AIGenStoryProgressManager, UserManager UserManager, ProfileManager ProfileManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public CourseHomeAIGenStoryController? CourseHomeAIGenStoryController { get; set; }
}

/// <summary>The home of "My stories". Its pages come from the server; when that fails, what the device has is shown.</summary>
public sealed class CourseHomeAIGenStoryState()
    : KeptScreenState<CourseHomeAIGenStoryController>("HomeAIStoryScreenCanvas", "story"),
        EventListener<AIGenStoryDeleteSelectedRequestedChannel>, EventListener<AIGenStoryTutorialVideoClosedChannel>
{
    const int PageSize = 20;

    CourseHomeAIGenStoryStateDependency dependency;

    /// <summary>What the list was filled for.</summary>
    Audience? filledFor;

    readonly PageReader<AIGenStory> pages = new(PageSize, FetchPage);

    /// <summary>The server has failed for a part of the list, which is filled anew at the next entry.</summary>
    bool isIncomplete;
    bool lacksSamples;

    Task deletion = Task.CompletedTask;

    protected override CourseHomeAIGenStoryController? KeptScreen
    {
        get => dependency.CourseHomeAIGenStoryController;
        set => dependency.CourseHomeAIGenStoryController = value;
    }

    static bool IsOfPresentChild(AIGenStory story) => story.ProfileId == UserData.ProfileID;

    static Audience PresentAudience => new(UserData.UserID, UserData.ProfileID, AIGenStoryConfig.IsComingSoon);

    AIGenStoryProgressManager Progress => dependency.AIGenStoryProgressManager;

    public override void SetUp(object data) => dependency = (CourseHomeAIGenStoryStateDependency)data;

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        if (button is (TypeButton.AIGenStoryClick, AIGenStory story))
        {
            EventTrackingHelper.Instance.PushEventAIGenStoryClick(story.Id, story.Title, AIGenStoryConfig.IsComingSoon);
            Start(StateName.AIGenStoryDetail, story);
        }
        else if (button.TypeOfButton == TypeButton.AIGenStoryClick)
        {
            log.Error("AIGenStoryClick came without a story");
        }
    }

    /// <summary>A tile that shows a story in the making follows its progress by itself.</summary>
    public override void OnMMEvent(AIGenStoryStatusChangedEvent change)
    {
        if (KeptScreen is { } screen && (change.Status != AIGenStoryProgressStatus.Processing
            || (IsOfPresentChild(change.Story) && screen.GetStoryById(change.StoryId)?.Status != change.Story.Status)))
            CatchUp(screen);
    }

    /// <summary>The selection stays until the server answers. Sent twice, its second answer would be "not deleted".</summary>
    public void OnMMEvent(AIGenStoryDeleteSelectedRequestedChannel request)
    {
        if (deletion.IsCompleted)
            (deletion = Delete([.. request.SelectedIds])).Forget();
    }

    public void OnMMEvent(AIGenStoryTutorialVideoClosedChannel closed) => PopupComingSoonNotice.TryShow();

    protected override Task Visit(object? data, CancellationToken visit)
    {
        EventTrackingHelper.Instance.PushEventAIGenStoryHomeView(
            AIGenStoryHomeEntry.ConsumeSource(), AIGenStoryConfig.IsComingSoon);
        ListenDuring<AIGenStoryStatusChangedEvent>(visit, this);
        ListenDuring<AIGenStoryDeleteSelectedRequestedChannel>(visit, this);
        ListenDuring<AIGenStoryTutorialVideoClosedChannel>(visit, this);
        return base.Visit(data, visit);
    }

    protected override void Leave()
    {
        ObserverManager.TriggerEvent(new AIGenStoryCleanupModeChannel(false));
        base.Leave();
    }

    protected override async Task Refresh(CourseHomeAIGenStoryController screen, CancellationToken visit)
    {
        var hasChanged = dependency.UserManager.HasUserChanged(UserManager.STATE_AIGENSTORY)
            || dependency.ProfileManager.HasProfileChanged(ProfileManager.STATE_AIGENSTORY);
        dependency.UserManager.MarkRefreshed(UserManager.STATE_AIGENSTORY);
        dependency.ProfileManager.MarkRefreshed(ProfileManager.STATE_AIGENSTORY);
        if (hasChanged || isIncomplete || filledFor != PresentAudience)
            await Fill(screen, visit);
        else
        {
            CatchUp(screen);
            if (lacksSamples) FillSamples(screen, visit).Forget();
        }

        // Without a status, which a boot may have failed to get, no story could ever be made.
        if (!AIGenStoryCreationStatusCache.HasCreationStatus())
            AIGenStoryApiHelper.FetchCreationStatusAsync().Forget();
    }

    protected override void OnScreenReady()
    {
        PopupComingSoonNotice.TryShow();
        AIGenStoryFeedbackPrompt.TryShow();
    }

    protected override Task LoadMoreAsync() => RunAsyncTask(async visit =>
    {
        if (isLoading || !pages.IsReady || KeptScreen is not { } screen)
            return;

        screen.AddStories(await ReadPage(visit));
    });

    async Task Fill(CourseHomeAIGenStoryController screen, CancellationToken visit)
    {
        filledFor = null;
        isIncomplete = false;
        pages.Restart();
        Progress.ClearAllPlaceholderStates();
        screen.Clear();
        screen.SetLoadMoreCallback(LoadMoreAsync);

        var featured = FetchSamples();
        var own = AIGenStoryConfig.IsComingSoon ? [] : await ReadPage(visit);
        var samples = await featured.WaitAsync(visit);
        screen.SetStories(own);
        screen.SetFeaturedStories(samples);
        CatchUp(screen);
        screen.SelectDefaultTab();
        filledFor = PresentAudience;
        lacksSamples = samples is [];
    }

    static Task<List<AIGenStory>> FetchSamples() => Device.IsNetworkReachable
        ? AIGenStoryApiHelper.FetchPublicStoriesAsync()
        : Task.FromResult<List<AIGenStory>>([]);

    /// <summary>They may have failed to come; the child's own list stays as it is.</summary>
    async Task FillSamples(CourseHomeAIGenStoryController screen, CancellationToken visit)
    {
        if (await FetchSamples().WaitAsync(visit) is not [_, ..] samples) return;
        lacksSamples = false;
        screen.SetFeaturedStories(samples);
    }

    /// <exception cref="IOException">The server has not answered.</exception>
    static async Task<ContentPage<AIGenStory>> FetchPage(int page, int size, CancellationToken visit)
    {
        var userId = UserData.UserID;
        var answer = Device.IsNetworkReachable ? await AIGenStoryApiHelper.FetchStoriesAsync(page, size).WaitAsync(visit) : null;
        if (answer is null)
            throw new IOException($"Page {page} of the stories could not be fetched.");

        AIGenStoryRepository.Instance.UpsertStories(answer.Items.FindAll(story => story.Status == "completed"), userId);
        return answer;
    }

    /// <summary>
    /// The next page, or after a failure all that the device has: the list leaves out what it shows already. The server is asked
    /// for that page again at the next scroll, and for the whole list at the next entry.
    /// </summary>
    async Task<List<AIGenStory>> ReadPage(CancellationToken visit)
    {
        isLoading = true;
        try
        {
            return await pages.ReadNext(visit);
        }
        catch (IOException failure)
        {
            log.Info(failure.Message);
            isIncomplete = true;
            return AIGenStoryRepository.Instance.GetStoriesByUser(
                UserData.UserID, page: 1, limit: int.MaxValue, UserData.ProfileID);
        }
        finally
        {
            isLoading = false;
        }
    }

    /// <summary>Shows the stories that are being made, and how those have ended that were.</summary>
    void CatchUp(CourseHomeAIGenStoryController screen)
    {
        if (AIGenStoryConfig.IsComingSoon)
            return;

        foreach (var (id, ending) in Progress.GetPlaceholderStoriesForCleanup())
        {
            if (ending.CompletedStory is not { } story)
                screen.RemoveStories([id]);
            else if (IsOfPresentChild(story))
                screen.ShowStory(story);
            Progress.ClearPlaceholderState(id);
        }

        var making = Progress.GetProcessingStories().FindAll(IsOfPresentChild);
        making.ForEach(story => Progress.MarkPlaceholderStory(story.Id));
        screen.RefreshWithProcessingStories(making);
        screen.RefreshCreateItemState();
    }

    /// <summary>It runs on when the child leaves, or the device would keep what the server has deleted.</summary>
    async Task Delete(List<string> ids)
    {
        // A toast that still announces one of them would open it again.
        NotificationHelper.Instance.DismissAll();
        var userId = UserData.UserID;
        ids = ids.FindAll(id => KeptScreen?.GetStoryById(id) is { } story && IsOfPresentChild(story));
        if (ids is [])
            return;

        var answer = Device.IsNetworkReachable ? await AIGenStoryApiHelper.DeleteStoriesBatchAsync(ids) : null;
        var deleted = ids.FindAll(id => answer?.DeletedIds?.Contains(id) == true);
        var problem = deleted.Count == ids.Count ? null : $"{ids.Count - deleted.Count} stories were not deleted";
        EventTrackingHelper.Instance.PushEventDeleteAIGenStory(problem is null, problem, deleted.Count);
        if (problem is not null)
        {
            log.Info(problem);
            NoticeToast.Show("NotificationAIStoriesNotDeleted");
        }

        if (deleted is [])
            return;

        AIGenStoryRepository.Instance.DeleteStoriesByIds(userId, deleted);
        deleted.ForEach(AIGenStoryFolder.Delete);
        KeptScreen?.RemoveStories(deleted);
        ObserverManager.TriggerEvent(new AIGenStoryCleanupModeChannel(false));

        // The list may have become too short to be scrolled for more.
        pages.CloseGaps(deleted.Count);
        LoadMoreAsync().Forget();
    }

    sealed record Audience(int UserId, int ProfileId, bool IsComingSoon);
}
