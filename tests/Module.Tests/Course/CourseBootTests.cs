using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Tests.App;

namespace Pivran.Tests.Course;

/// <summary>The whole boot against the real server and the packed library.</summary>
public sealed class CourseBootTests : AppTest
{
    readonly TestServer server = TestServer.WithLibrary();

    public CourseBootTests()
    {
        server.Publish(new(CourseContent.ReadingChallenge) { Stories = [new(900, "Challenge")] });
        Host.Answer("get_cashback_participant", new { is_cashback_participant = true });
        Host.Answer("has_submitted_claim_cashback_form", new { isBankInfoSubmitted = true });
    }

    static CourseContent Main => TestServer.Library.Main;

    int Bundles => server.Requests.Count(request => request.Method == "GET" && request.Path.Contains("/course-2"));

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_first_boot_installs_both_courses_and_a_second_asks_for_no_bundle()
    {
        Boot();

        ExpectInstalled();
        Assert.Equal(2, Bundles);
        Assert.NotEmpty(stage.Database.Table<GameData>());
        Assert.StartsWith(server.Address, CourseInstallConfig.DownloadStoryBundleBaseURL);
        Assert.True(CashbackData.IsInitialized && CashbackData.HasSubmittedClaimCashbackForm);
        Assert.True(AIGenStoryCreationStatusCache.CanAccessAIGenStoryScreen());
        Assert.Equal(3, Preferences.GetInt("DataMigration_Version"));
        stage.ExpectNoErrors();

        stage.Restart();
        Boot();
        ExpectInstalled();
        Assert.Equal(2, Bundles);
    }

    [Fact]
    public void A_new_version_changes_exactly_what_it_changed()
    {
        Boot();
        foreach (var table in (string[])["Lesson", "Story", "Category"])
            stage.Database.Execute("UPDATE " + table + " SET isDownloaded = 1");
        var before = Tables();

        var changed = Main.Lessons[0] with { Name = "Renamed", Version = 0 };
        server.Publish(Main with { Lessons = [changed, .. Main.Lessons.Skip(1)] });
        stage.Restart();
        Boot();

        Assert.Equal(3, Bundles);
        Assert.Equal(["Lesson"], Tables().Where(table => table.Value != before[table.Key]).Select(table => table.Key));
        Assert.Equal("Renamed", Assert.Single(stage.Database.Table<Lesson>(), lesson => !lesson.isDownloaded).name);
    }

    [Fact]
    public void A_lost_database_gets_its_courses_and_the_servers_progress_anew()
    {
        server.Memory.SetProgress(TestServer.UserId, ScriptedHost.ProfileId, """{"story":{"lessons":[{"id":"1"}]}}""");
        server.Memory.SetStreak(TestServer.UserId, ScriptedHost.ProfileId, new(new(2020, 1, 1), 0, 0, 0));
        Boot();
        var path = stage.Database.WorkingPath;
        stage.Restart();
        File.Delete(path);

        Boot();

        ExpectInstalled();
        Assert.Single(stage.Database.Table<StoryProgress>());
        Assert.Empty(Pivran.Data.CashbackData.CashbackStreakCalculator.GetCompletedStoryIdsToday(ScriptedHost.ProfileId));
        stage.ExpectNoErrors();
    }

    /// <summary>The steps after the course do without the server: they fall back on what is stored.</summary>
    [Theory]
    [InlineData(null, "sync_profile_data")]
    [InlineData("Executing InitializeSystem", "sync_profile_data")]
    [InlineData("Executing WaitForAddressableGroups", "sync_profile_data")]
    [InlineData("Executing SyncProfileData", "sync_profile_data")]
    [InlineData("Executing UpdateCourseData", "update_course_data")]
    [InlineData("LOG TIME 2.2 (205)", "update_course_data")]
    [InlineData("LOG TIME 2.2 (207)", "update_course_data")]
    [InlineData("Executing UpdateDataCashback", null)]
    [InlineData("Executing UpdateAIGenStoryData", null)]
    [InlineData("Executing PreloadTransition", null)]
    public void Wherever_the_server_stops_the_popups_button_goes_on_from_that_step(string? stopAt, string? failedStep)
    {
        var hasStopped = stopAt == null;
        if (hasStopped) server.Stop();
        Log.Written += StopOnCue;
        try
        {
            Start(server);
            stage.OpenModule();
            stage.Until(() => PopupHelper.Instance.HasActivePopup() || Current == StateName.HomeStoryV2, seconds: 300);
        }
        finally
        {
            Log.Written -= StopOnCue;
        }

        Assert.True(hasStopped);
        Assert.Equal(failedStep, FailedSteps().SingleOrDefault());
        if (failedStep != null)
        {
            server.Start();
            Retry();
            Assert.Contains(failedStep, (string?)Host.Payloads("tarnel_operation_start")[^1]["extra_json"]);
            Assert.Single(stage.Logged, entry => entry.Text.Contains("Executing InitializeSystem"));
        }

        ExpectInstalled();
        Assert.Equal(2, Bundles);

        void StopOnCue(LogEntry entry)
        {
            if (hasStopped || !entry.Text.Contains(stopAt!)) return;
            hasStopped = true;
            server.Stop();
        }
    }

    [Fact]
    public void A_streak_step_that_fails_is_tried_again_without_the_steps_before_it()
    {
        Log.Written += Break;
        Start(server);
        stage.OpenModule();
        stage.Until(PopupHelper.Instance.HasActivePopup);
        Assert.Equal(["update_data_cashback"], FailedSteps());

        Retry();
        Assert.True(CashbackData.IsInitialized);
        Assert.Single(stage.Logged, entry => entry.Text.Contains("Executing UpdateCourseData"));

        // The step only fails on the unforeseen, for which a listener that throws stands here.
        static void Break(LogEntry entry)
        {
            if (!entry.Text.Contains("Server streak version")) return;
            Log.Written -= Break;
            throw new IOException("unforeseen");
        }
    }

    void Boot()
    {
        Start(server);
        stage.OpenModule();
        stage.ExpectAppState(StateName.HomeStoryV2);
    }

    void Retry()
    {
        stage.Until(() => stage.CanTap("RetryButton"));
        stage.Advance(0.4);
        stage.Tap("RetryButton");
        stage.ExpectAppState(StateName.HomeStoryV2);
    }

    IEnumerable<string?> FailedSteps() =>
        Host.Payloads("tarnel_operation_fail").Select(failure => (string?)failure["failed_step"]);

    void ExpectInstalled()
    {
        Assert.Equal(Main.Stories.Select(story => story.Id).Order(),
            stage.Database.Table<Story>().Select(story => story.id).Order());
        Assert.Equal(Main.Lessons.Sum(lesson => lesson.Activity.Length), stage.Database.Table<LessonActivity>().Count);
        Assert.Equal("Challenge", Assert.Single(stage.Database.Table<ReadingChallengeStory>()).name);
    }

    Dictionary<string, string> Tables() => ContentTables.All.ToDictionary(table => table.Name, table =>
    {
        var columns = table.GetProperties().Select(column => column.Name).ToList();
        var rows = stage.Database.QueryGeneric("SELECT * FROM " + table.Name);
        return string.Join('|', rows.SelectMany(_ => columns, (row, column) => row.Text(column)));
    });
}
