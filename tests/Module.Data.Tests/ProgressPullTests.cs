using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Support.NativeBridge;
using Pivran.Tests.Course;

namespace Pivran.Tests.Data;

public sealed class ProgressPullTests : SignedInTest
{
    const string Progress = """
        {"story":{"current_level":6,"lessons":[
            {"id":"1","is_completed_listening":true,"score":[{"score":80},{"score":60}],
             "activity":[501],"is_favorite":true,"updated_at":77},
            {"id":"abc"}]},
         "reading_challenge":{"current_level":9,"lessons":[{"id":2,"is_completed":true}]},
         "lesson":{"current_lesson_id":{"40":"abc","41":"1519805","x":"5","42":"6"},"lessons":[{"id":"3","activity":null}]},
         "audiobook":{"lessons":[{"id":"9","audio_book_id":"4","is_completed":true},{"id":"5"},{"audio_book_id":"abc"}]},
         "video":{"lessons":[{"id":"6","is_completed":true}]}}
        """;

    static SyncHelper Sync => SyncHelper.Instance;

    int StoredVersion => Sync.GetSyncVersion($"{An}");

    [Fact]
    public void The_servers_progress_is_written_once_a_run_and_only_when_it_is_newer()
    {
        var version = server.Memory.SetProgress(TestServer.UserId, An, Progress);

        Assert.True(Pull() && Pull());

        Assert.Contains($"is_check_load_update=1&users_id=7&profile_id={An}&version=-1", Assert.Single(server.Requests).Query);
        Assert.Equivalent(
            new { storyId = 1, profileId = An, isListening = true, isFavorite = true, actsLearned = "[501]", updatedAt = 77L },
            Assert.Single(stage.Database.Table<StoryProgress>()));
        Assert.Equal(60, SyncStoryHelper.Instance.GetLessonProgress("1")!.GetScore(1));
        Assert.True(ReadingChallengeStoryHelper.Instance.IsLessonCompleted("2"));
        Assert.Equal("[]", Assert.Single(stage.Database.Table<LessonProgress>()).actsLearned);
        Assert.Equal(4, Assert.Single(stage.Database.Table<AudioBookProgress>()).audioBookId);
        Assert.True(SyncVideoHelper.Instance.IsVideoFullyCompleted("6"));
        Assert.Equal(version, StoredVersion);

        SyncStoryHelper.Instance.SetFavorite("1", false);
        Restart();
        Assert.True(Pull());
        Assert.False(SyncStoryHelper.Instance.GetLessonProgress("1")!.IsFavorite);

        server.Memory.SetProgress(TestServer.UserId, An, Progress.Replace(":77}", $":{Clock.UnixSeconds + 1}}}"));
        Restart();
        Assert.True(Pull());
        Assert.True(SyncStoryHelper.Instance.GetLessonProgress("1")!.IsFavorite);
    }

    [Fact]
    public void Levels_come_from_the_answer_and_its_gaps_from_the_defaults()
    {
        server.Memory.SetProgress(TestServer.UserId, An, Progress);

        Pull();

        Assert.Equal((6, 4),
            (SyncStoryHelper.Instance.GetCurrentLevel(), ReadingChallengeStoryHelper.Instance.GetCurrentLevel()));
        Assert.Equal((40, 47), (SyncLessonHelper.Instance.GetCurrentLevel(), SyncAudioHelper.Instance.GetCurrentLevel()));

        // A lesson that is no number is passed over; a level that is none ends the map, but not what follows it.
        Assert.Equal([0, 1519805, 0],
            new[] { 40, 41, 42 }.Select(level => Preferences.GetInt($"lesson_current_lesson_id_{level}_{An}")));
        Assert.Equal("1522583", Preferences.GetString($"video_current_lesson_id_{An}"));
    }

    [Theory]
    [InlineData("{}", 9)]
    [InlineData("""{"model":{"story":{"current_level":0},"lesson":{"current_lesson_id":null},"video":null}}""", 9)]
    [InlineData("""{"model":{"story":null}}""", 4)]
    [InlineData("""{"model":null}""", 4)]
    public void The_hosts_story_level_fills_a_missing_level_but_not_a_null(string json, int level)
    {
        Preferences.SetInt($"story_current_local_level_id_{An}", 9);
        var answer = JsonConvert.DeserializeObject<Game.Model.SyncData.SyncData>(json)!;

        Sync.ApplyDefaultValues($"{An}", answer);
        Assert.True(stage.Await(Sync.SyncWithServerData($"{An}", answer)));

        Assert.Equal((level, 0), (SyncStoryHelper.Instance.GetCurrentLevel(), StoredVersion));
        Assert.Equal(1520200, Preferences.GetInt($"lesson_current_lesson_id_45_{An}"));
    }

    [Theory]
    [InlineData("""{"model":null}""")]
    [InlineData("""{"model":{}}""")]
    [InlineData("""{"model":{"story":null,"lesson":null,"audiobook":null}}""")]
    public void Defaults_never_replace_a_stored_level(string json)
    {
        string[] levels = [$"story_current_level_{An}", $"lesson_current_level_{An}", $"audio_book_current_level_{An}"];
        Array.ForEach(levels, key => Preferences.SetInt(key, 77));
        var answer = JsonConvert.DeserializeObject<Game.Model.SyncData.SyncData>(json)!;

        Sync.ApplyDefaultValues($"{An}", answer);
        Assert.True(stage.Await(Sync.SyncWithServerData($"{An}", answer)));

        Assert.Equal([77, 77, 77], levels.Select(key => Preferences.GetInt(key)));
    }

    [Fact]
    public void Progress_that_was_lost_together_with_its_copy_comes_from_the_server_again()
    {
        server.Memory.SetProgress(TestServer.UserId, An, Progress);
        Pull();
        var database = stage.Database.WorkingPath;
        stage.Restart();
        File.Delete(database);
        File.Delete(Path.Combine(stage.DataFolder, ProgressCopy.FileName));

        Restart();

        Assert.True(Pull());
        Assert.True(SyncStoryHelper.Instance.GetLessonProgress("1")!.IsFavorite);
    }

    [Fact]
    public void An_answer_that_is_fetched_again_after_a_loss_does_not_undo_what_the_child_has_done_since()
    {
        server.Memory.SetProgress(TestServer.UserId, An, Progress);
        Pull();
        SyncStoryHelper.Instance.SetFavorite("1", false);

        SyncPrefsKeys.ForgetSyncVersions();
        Restart();

        Assert.True(Pull());
        Assert.False(SyncStoryHelper.Instance.GetLessonProgress("1")!.IsFavorite);
    }

    [Fact]
    public void An_answer_that_arrives_after_the_child_changed_still_belongs_to_the_first()
    {
        server.Memory.SetProgress(TestServer.UserId, An, """{"video":{"lessons":[{"id":"6"}]}}""");
        Preferences.SetInt($"story_current_local_level_id_{An}", 9);
        Preferences.SetInt($"story_current_local_level_id_{Binh}", 12);

        var pull = Sync.SyncCurrentProfileData();
        SwitchTo(Binh);
        Assert.True(stage.Await(pull));

        Assert.Equal(An, Assert.Single(stage.Database.Table<VideoProgress>()).profileId);
        Assert.Equal((9, false),
            (Preferences.GetInt($"story_current_level_{An}"), Preferences.Has($"story_current_level_{Binh}")));
    }

    [Fact]
    public void The_hosts_level_is_followed_when_a_parent_corrects_the_childs_age()
    {
        Assert.Equal((4, 8), (LevelAfterBoot(4), LevelAfterBoot(8)));

        server.Memory.SetProgress(TestServer.UserId, An, Progress);
        Assert.Equal((6, 6), (LevelAfterBoot(8), LevelAfterBoot(9)));

        int LevelAfterBoot(int hostsLevel)
        {
            Restart();
            FlutterToTarnelHandlers.HandleChangeProfile(JObject.FromObject(new { id = An, name = "An", level_id = hostsLevel }));
            Assert.True(Pull());
            return SyncStoryHelper.Instance.GetCurrentLevel();
        }
    }

    [Fact]
    public void A_newer_answer_does_not_undo_what_the_child_has_done_since()
    {
        server.Memory.SetProgress(TestServer.UserId, An, Progress);
        Pull();
        SyncStoryHelper.Instance.CompleteSpeaking("1");

        server.Memory.SetProgress(TestServer.UserId, An, Progress.Replace("\"id\":\"6\"", "\"id\":\"7\""));
        Restart();

        Assert.True(Pull());
        Assert.True(SyncVideoHelper.Instance.IsVideoFullyCompleted("7"));
        Assert.True(SyncStoryHelper.Instance.IsSpeakingCompleted("1"));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void What_was_done_on_either_of_two_devices_stays_done_and_the_newer_record_decides_the_heart(int hoursLater)
    {
        stage.Insert(new StoryProgress
        {
            storyId = 1, profileId = An, isListening = true, isPractice = true, isFavorite = true, actsLearned = "[11]",
            scores = """[{"Score":80},{"Score":20}]""",
        });
        server.Memory.SetProgress(TestServer.UserId, An, $$$"""
            {"story":{"lessons":[{"id":"1","is_completed_speaking":true,"activity":[12],"score":[{"score":50},{"score":60}],
            "updated_at":{{{Clock.UnixSeconds + hoursLater * 3600}}}}]}}
            """);

        Assert.True(Pull());

        var story = SyncStoryHelper.Instance.GetLessonProgress("1")!;
        Assert.True(story is { IsCompletedListening: true, IsCompletedPracticing: true, IsCompletedSpeaking: true, IsCompleted: true });
        Assert.Equal([11, 12], story.Activity!.Order());
        Assert.Equal([80, 60], story.Score!.Select(page => page.ScoreValue));
        Assert.Equal(hoursLater < 0, story.IsFavorite);
    }

    [Fact]
    public void A_failed_request_writes_nothing_and_can_be_tried_again()
    {
        server.Faults.Add(new("sync-profile") { Status = 404, Times = 1 });

        Assert.False(Pull());
        Assert.Equal((-1, 1), (StoredVersion, SyncLessonHelper.Instance.GetCurrentLevel()));

        Assert.True(Pull());
        Assert.Equal(40, SyncLessonHelper.Instance.GetCurrentLevel());
    }

    [Fact]
    public void A_row_that_could_not_be_saved_lets_the_boot_go_on_and_is_asked_for_again()
    {
        server.Memory.SetProgress(TestServer.UserId, An, Progress);
        Refuse("INSERT ON LessonProgress");

        Assert.True(Pull());
        Assert.True(SyncVideoHelper.Instance.IsVideoFullyCompleted("6"));
        Assert.Equal(-1, StoredVersion);

        StopRefusing();
        Restart();
        Assert.True(Pull());
        Assert.Single(stage.Database.Table<LessonProgress>());
    }

    [Fact]
    public void A_broken_answer_leaves_no_part_of_itself()
    {
        List<SyncStatus> statuses = [];
        SyncEventManager.Instance.OnSyncStatusChanged += (_, status) => statuses.Add(status);
        server.Memory.SetProgress(TestServer.UserId, An, """{"story":{"lessons":[{"id":"1"},null]}}""");

        Assert.False(Pull());

        Assert.Empty(stage.Database.Table<StoryProgress>());
        Assert.Equal([SyncStatus.InProgress, SyncStatus.Failed], statuses);
        Assert.Equal((-1, SyncStatus.Synced), (StoredVersion, Sync.GetSyncStatus()));
    }

    [Fact]
    public void Without_a_child_nothing_is_asked()
    {
        SwitchTo(0);

        Assert.False(Pull());
        Assert.Empty(server.Requests);
    }

    bool Pull() => stage.Await(Sync.SyncCurrentProfileData());
}
