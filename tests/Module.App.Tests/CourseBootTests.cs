using Pivran.Config;
using Pivran.Course;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Helpers;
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
        File.Delete(Path.Combine(stage.DataFolder, ProgressCopy.FileName));

        Boot();

        ExpectInstalled();
        Assert.Single(stage.Database.Table<StoryProgress>());
        Assert.Empty(Pivran.Data.CashbackData.CashbackStreakCalculator.GetCompletedStoryIdsToday(ScriptedHost.ProfileId));
        stage.ExpectNoErrors();
    }

    /// <summary>The progress on story 2 was made on this device, and neither the server nor a copy has it.</summary>
    [Theory]
    [InlineData("header", false)]
    [InlineData("end", true)]
    [InlineData("Story", true)]
    [InlineData("idx_story_progress_unique", true)]
    [InlineData("StoryProgress", false)]
    public void A_damaged_database_is_rebuilt_from_what_is_left_and_from_the_server(string damagedPart, bool keepsOwnProgress)
    {
        const int PageSize = 4096;
        server.Memory.SetProgress(TestServer.UserId, ScriptedHost.ProfileId, """{"story":{"lessons":[{"id":"1"}]}}""");
        Boot();
        SyncStoryHelper.Instance.CompleteListening("2");
        var path = stage.Database.WorkingPath;
        var page = stage.Database.QueryGeneric("SELECT rootpage FROM sqlite_master WHERE name = ?", damagedPart)
            .Select(row => row.SafeInt("rootpage")).FirstOrDefault(1);
        stage.Restart();
        var bytes = File.ReadAllBytes(path);
        if (damagedPart == "end") bytes = bytes[..(bytes.Length * 3 / 4)];
        else bytes.AsSpan((page - 1) * PageSize, PageSize).Fill(0xA5);
        File.WriteAllBytes(path, bytes);
        File.Delete(Path.Combine(stage.DataFolder, ProgressCopy.FileName));

        Boot();
        SyncStoryHelper.Instance.CompleteSpeaking("1");

        ExpectInstalled();
        Assert.Equal(keepsOwnProgress ? [1, 2] : [1], stage.Database.Table<StoryProgress>().Select(row => row.storyId).Order());
        Assert.Equal("ok", stage.Database.QueryGeneric("PRAGMA integrity_check")[0].Text("integrity_check"));
        Assert.Equal(bytes, File.ReadAllBytes(path + ".damaged"));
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
    public void Wherever_the_server_stops_the_boot_goes_on_from_that_step_once_it_is_back(string? stopAt, string? failedStep)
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
            stage.ExpectAppState(StateName.HomeStoryV2);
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

    /// <summary>These steps only fail on the unforeseen, for which a listener that throws stands here.</summary>
    [Theory]
    [InlineData("Server streak version", "update_data_cashback", "UpdateCourseData")]
    [InlineData("Tutorial video URL is empty", "update_ai_gen_story_data", "UpdateDataCashback")]
    public void A_late_step_that_fails_is_tried_again_without_the_steps_before_it(string breakAt, string step, string before)
    {
        Log.Written += Break;
        Start(server);
        stage.OpenModule();
        stage.Until(PopupHelper.Instance.HasActivePopup);
        Assert.Equal([step], FailedSteps());

        Retry();
        Assert.True(CashbackData.IsInitialized && AIGenStoryCreationStatusCache.HasCreationStatus());
        Assert.Single(stage.Logged, entry => entry.Text.Contains($"Executing {before}"));

        void Break(LogEntry entry)
        {
            if (!entry.Text.Contains(breakAt)) return;
            Log.Written -= Break;
            throw new IOException("unforeseen");
        }
    }

    [Fact]
    public void A_curtain_that_fails_to_load_is_loaded_anew_by_the_popups_button()
    {
        stage.AddFiles(("TransitionScreenView.scene", "<Canvas"));
        Start(server);
        stage.OpenModule();
        stage.Until(PopupHelper.Instance.HasActivePopup);
        Assert.Equal(["preload_transition"], FailedSteps());

        var added = Directory.GetFiles(Path.Combine(stage.DataFolder, "Added"), "*.json").Single();
        Files.Write(added, new CatalogueFile([]).ToJson());
        stage.Await(Catalogue.Register(added));
        Retry();

        Assert.Single(stage.Logged, entry => entry.Text.Contains("Executing UpdateAIGenStoryData"));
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
