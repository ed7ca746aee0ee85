using Pivran.Course;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge;
using static Pivran.Service.Helper.AIGenStoryApiHelper;
using static Pivran.Service.Helper.AIGenStoryCreationStatusCache;

namespace Pivran.Tests.Course;

public sealed class AIStoryRequestTests : SignedInTest
{
    const string Mixed = """
        {"stories":[{"id":"a","status":"processing"},{"id":"b","status":"failed"},{"id":"c","status":"Completed"},
                    {"id":"","status":"completed"},null,{"id":"d"},{"id":"e","status":"completed"},
                    {"id":"f","status":"completed","profile_id":99}]}
        """;

    [Fact]
    public void Own_stories_are_those_made_or_being_made_and_public_ones_are_all_with_an_id()
    {
        Assert.Equal(["a", "e"], Answering(Mixed, () => FetchStoriesAsync(1, 10))!.Items.Select(story => story.Id));
        Assert.Equal(["processing", "failed", "Completed", "completed", "completed", "completed"],
            Answering(Mixed, FetchPublicStoriesAsync).Select(story => story.Status));
    }

    [Fact]
    public void Stories_are_fetched_by_the_page_and_deleted_together()
    {
        foreach (var id in (string[])["a", "b", "c"])
            server.Memory.Add(new() { Id = id, UserId = TestServer.UserId, ProfileId = An });
        Assert.True(stage.Await(FetchStoriesAsync(page: 1, limit: 2))!.HasMore);
        var last = stage.Await(FetchStoriesAsync(page: 2, limit: 2))!;
        Assert.Equal((1, false), (last.Items.Count, last.HasMore));

        var outcome = stage.Await(DeleteStoriesBatchAsync(["a", "x"]))!;

        Assert.Equal(("a", "x"), (Assert.Single(outcome.DeletedIds!), Assert.Single(outcome.FailedIds!)));
        server.Faults.Add(new("") { Status = 404 });
        Assert.Null(stage.Await(FetchStoriesAsync(1, 10)));
        Assert.Null(stage.Await(DeleteStoriesBatchAsync(["b"])));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void A_failed_request_clears_the_status_only_when_asked_and_another_childs_answer_is_dropped(
        bool clears, bool switches, bool isKept)
    {
        var status = stage.Await(FetchCreationStatusAsync())!;
        if (!switches) server.Faults.Add(new("") { Status = 404 });
        var errors = 0;

        var request = FetchCreationStatusAsync(_ => Assert.Fail(), () => errors++, clears);
        if (switches) User.UserData.Profile.Id = Binh;

        Assert.Null(stage.Await(request));
        Assert.Equal((1, isKept ? status : null), (errors, GetCreationStatus()));
    }

    [Fact]
    public void Only_a_finished_story_uses_up_the_quota_and_then_the_host_is_not_asked_for_another()
    {
        Assert.False(TryUpdateOffline(AIGenStoryProgressStatus.Failed) || IsQuotaExhausted() || CanAccessAIGenStoryScreen());
        var soon = $"{Clock.UtcNow.AddMinutes(30):O}";
        SetCreationStatus(new() { CanCreate = true, NextAvailableAt = soon, Quota = new() { Remaining = 1 } });
        var changes = stage.Hear<AIGenStoryCreationStatusChangedChannel>();

        Assert.True(TryUpdateOffline(AIGenStoryProgressStatus.Failed));
        Assert.False(TryUpdateOffline(AIGenStoryProgressStatus.Processing) || TryGetWaitTimeRemaining(out _));
        NativeBridgeHelper.Instance.OpenCreateAIStory();
        Assert.True(TryUpdateOffline(AIGenStoryProgressStatus.Completed));
        Assert.False(TryUpdateOffline(AIGenStoryProgressStatus.Completed));
        NativeBridgeHelper.Instance.OpenCreateAIStory();

        Assert.True(IsQuotaExhausted() & TryGetWaitTimeRemaining(out var wait));
        Assert.Equal((30, 1, 1), (wait.TotalMinutes, changes.Count, stage.Host.Payloads("open_create_story_ai").Count));
    }
}
