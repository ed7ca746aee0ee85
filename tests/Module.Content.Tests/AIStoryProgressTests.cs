using Pivran.Context;
using Pivran.Course;
using Pivran.Data;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.Notification;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Tests.Content;

using static AIGenStoryProgressStatus;

/// <summary>From the host's message to the toast.</summary>
public sealed class AIStoryProgressTests : ContentTest
{
    readonly AIGenStoryProgressManager manager;
    readonly List<AIGenStoryStatusChangedEvent> changes;

    public AIStoryProgressTests()
    {
        manager = new SceneObject("Progress").Add<AIGenStoryProgressManager>();
        changes = stage.Hear<AIGenStoryStatusChangedEvent>();
        AIGenStoryCreationStatusCache.SetCreationStatus(new() { CanCreate = true, Quota = new() { Limit = 3, Remaining = 3 } });
    }

    static int Remaining => AIGenStoryCreationStatusCache.GetCreationStatus()!.Quota!.Remaining;

    [Fact]
    public void A_story_is_followed_to_its_end_stored_and_charged()
    {
        var flagChanges = stage.Hear<AIGenStoryCreationStatusChangedChannel>();
        Tell("a", "processing", 10);
        Tell("a", "processing", 40);
        Tell("stranger", "processing", user: 99);
        manager.MarkPlaceholderStory("a");
        Assert.Equal((true, 40, 1),
            (AIGenStoryProgressManager.IsAnyStoryGenerating, AIGenStoryProgressManager.GetStoryProgress("a"), flagChanges.Count));
        Assert.Empty(manager.GetPlaceholderStoriesForCleanup());

        Tell("b", "failed");
        Assert.True(AIGenStoryProgressManager.IsAnyStoryGenerating);
        Tell("a", "completed");

        Assert.Equal([(Processing, 10), (Processing, 40), (Failed, null), (Completed, 100)],
            changes.Select(change => (change.Status, change.Progress)));
        Assert.Equal((false, 0, 2),
            (AIGenStoryProgressManager.IsAnyStoryGenerating, AIGenStoryProgressManager.GetStoryProgress("a"), Remaining));
        Assert.Equal("a", Assert.Single(AIGenStoryRepository.Instance.GetStoriesByUser(ScriptedHost.UserId, 1, 10)).Id);
        var ended = manager.GetPlaceholderStoriesForCleanup();
        Assert.Equal(("a", null), (ended["a"].CompletedStory?.Id, ended["b"].CompletedStory));
    }

    [Fact]
    public void Late_progress_is_ignored_until_all_placeholders_are_cleared()
    {
        Tell("a", "completed");
        manager.ClearPlaceholderState("a");
        Tell("a", "processing");
        Assert.Empty(manager.GetProcessingStories());

        manager.ClearAllPlaceholderStates();
        Tell("a", "processing");
        Assert.NotNull(manager.GetStoryById("a"));
    }

    [Fact]
    public void A_story_that_is_completed_twice_is_charged_and_announced_once()
    {
        Enter(StateName.HomeStory);
        Tell("a", "completed");
        manager.ClearAllPlaceholderStates();
        Tell("a", "completed");
        stage.Advance(1);

        stage.Tap("CloseToast");
        stage.Advance(1);

        Assert.Equal(2, Remaining);
        Assert.False(stage.CanTap("Card"));
    }

    [Fact]
    public void The_good_news_waits_for_a_home_and_a_tap_opens_the_story()
    {
        var requests = stage.Hear<StateChannel>();
        Enter(StateName.StoryLearning);
        Tell("a", "completed");
        stage.Advance(10);
        Assert.False(stage.CanTap("Card"));

        Enter(StateName.HomeLesson);
        stage.Advance(10);
        stage.Tap("Card");
        stage.Advance(1);

        Assert.Equal(new(StateName.AIGenStoryDetail, StateStatus.Start, changes[0].Story), Assert.Single(requests));
        Assert.False(stage.CanTap("Card"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void News_that_waits_for_a_home_holds_up_no_other_toast()
    {
        Enter(StateName.StoryLearning);
        Tell("a", "completed");
        NotificationHelper.Instance.ShowNotification(new() { TemplateAddress = "NotificationNoMicrophone" });
        stage.Advance(1);

        Assert.Equal("NotificationNoMicrophone", stage.Shown("Card").Parent!.Name);
    }

    [Fact]
    public void The_news_makes_room_for_a_popup_and_comes_back_after_it()
    {
        Enter(StateName.HomeStory);
        Tell("a", "completed");
        stage.Advance(1);
        Assert.True(stage.CanTap("CloseToast"));

        PopupHelper.Instance.ShowPopup<PopupNetworkError>();
        stage.Advance(1);
        Assert.False(stage.CanTap("CloseToast"));

        PopupHelper.Instance.CloseCurrentPopup();
        stage.Advance(1);
        stage.Tap("CloseToast");
        stage.Advance(1);
        Assert.False(stage.CanTap("CloseToast"));
    }

    [Fact]
    public void News_whose_turn_comes_when_the_child_is_in_a_story_waits_without_holding_up_others()
    {
        Enter(StateName.HomeStory);
        NotificationHelper.Instance.ShowNotification(new() { TemplateAddress = "NotificationNoMicrophone" });
        stage.Advance(1);
        Tell("a", "completed");
        stage.Advance(1);
        Enter(StateName.StoryLearning);
        NotificationHelper.Instance.ShowNotification(new() { TemplateAddress = "NotificationNoMicrophone", Duration = 2 });
        stage.Advance(1);
        Assert.Equal("NotificationNoMicrophone", stage.Shown("Card").Parent!.Name);

        Enter(StateName.HomeStory);
        stage.Advance(3);
        Assert.Equal("NotificationAIStoryGenCompleted", stage.Shown("Card").Parent!.Name);
    }

    [Fact]
    public void The_bad_news_leaves_after_five_seconds_and_any_news_when_the_home_is_left()
    {
        Enter(StateName.AIGenStoryHome);
        Tell("a", "failed");
        Tell("b", "completed");
        stage.Advance(4.8);
        Assert.Equal("NotificationAIStoryGenFailed", stage.Shown("Card").Parent!.Name);
        stage.Advance(1);
        Assert.Equal("NotificationAIStoryGenCompleted", stage.Shown("Card").Parent!.Name);

        Enter(StateName.StoryDetail);
        stage.Advance(1);

        Assert.False(stage.CanTap("Card"));
        stage.ExpectLogged("failed - no cause reported");
    }

    [Fact]
    public void A_story_that_the_host_only_names_is_looked_up()
    {
        server.Memory.SignIn(ScriptedHost.UserId, ScriptedHost.Token);
        PivranStoryContext.Initialize(
            $"{ScriptedHost.UserId}", $"{UserData.ProfileID}", "linux", "1.0", "11", "stage", "en", ScriptedHost.Token, "vn");
        server.Memory.Add(new() { Id = "a", UserId = ScriptedHost.UserId, ProfileId = UserData.ProfileID, Title = "Rain" });

        stage.HostSends("update_story_progress", new { userId = $"{ScriptedHost.UserId}", storyId = "a", status = "completed" });
        stage.Until(() => changes.Count > 0);

        Assert.Equal("Rain", changes[0].Story.Title);
        Assert.Equal("Rain", Assert.Single(AIGenStoryRepository.Instance.GetStoriesByUser(ScriptedHost.UserId, 1, 10)).Title);
    }

    [Fact]
    public void A_story_that_the_host_only_names_keeps_its_stored_title_while_the_server_is_silent()
    {
        AIGenStoryRepository.Instance.UpsertStories(
            [new() { Id = "a", Title = "Rain", StoryUrl = "a.zip", Status = "completed" }], ScriptedHost.UserId);

        stage.HostSends("update_story_progress", new { userId = $"{ScriptedHost.UserId}", storyId = "a", status = "completed" });
        stage.Until(() => changes.Count > 0);

        Assert.Equal("Rain", Assert.Single(AIGenStoryRepository.Instance.GetStoriesByUser(ScriptedHost.UserId, 1, 10)).Title);
    }

    [Fact]
    public void A_reset_forgets_stories_and_waiting_news()
    {
        Tell("a", "processing", 30);
        Tell("b", "completed");

        manager.Reset();
        Enter(StateName.HomeStory);
        stage.Advance(1);

        Assert.False(AIGenStoryProgressManager.IsAnyStoryGenerating || stage.CanTap("Card"));
        Assert.Equal(0, AIGenStoryProgressManager.GetStoryProgress("a"));
        Assert.Empty(manager.GetPlaceholderStoriesForCleanup());
    }

    [Fact]
    public void Another_child_gets_a_quota_from_the_server()
    {
        server.Memory.SignIn(ScriptedHost.UserId, ScriptedHost.Token);
        PivranStoryContext.Initialize("40", "4", "linux", "1.0", "11", "stage", "en", ScriptedHost.Token, "vn");
        Tell("a", "completed");

        ObserverManager.TriggerEvent(new ProfileChangedEvent(3, 4, "", ""));
        Assert.False(AIGenStoryCreationStatusCache.HasCreationStatus());
        Settle();

        Assert.Equal(3, Remaining);
    }

    static void Enter(StateName state) => ObserverManager.TriggerEvent(new CourseStateChangedChannel(state));

    void Tell(string id, string status, int progress = 0, int user = ScriptedHost.UserId) =>
        stage.HostSends("update_story_progress",
            new { userId = $"{user}", storyId = id, status, progress, storyInfo = new { id, storyUrl = $"{id}.zip" } });
}
