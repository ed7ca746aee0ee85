using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Helpers;

namespace Pivran.Tests.Data;

public sealed class RecorderTests : DataTest
{
    readonly List<string> heard = [];

    public RecorderTests()
    {
        var events = SyncEventManager.Instance;
        events.OnDataRefreshed += _ => heard.Add("written");
        events.OnLessonProgressUpdated += (_, feature, id) => heard.Add($"{feature} {id}");
        events.OnLessonCompleted += (_, _, _) => heard.Add("completed");
        events.OnActivityCompleted += (_, _, _, activity) => heard.Add($"activity {activity}");
        events.OnLessonFavoriteChanged += (_, _, _, favorite) => heard.Add($"favourite {favorite}");
    }

    static SyncStoryHelper Stories => SyncStoryHelper.Instance;
    static SyncLessonHelper Lessons => SyncLessonHelper.Instance;

    /// <summary>What was announced since the last look.</summary>
    string After(bool result)
    {
        var told = string.Join(", ", heard.Append(result ? "ok" : "refused"));
        heard.Clear();
        return told;
    }

    [Fact]
    public void A_story_is_completed_by_the_third_of_its_modes()
    {
        Assert.Equal("written, Story 1, ok", After(Stories.CompleteListening("1")));
        Assert.Equal("written, Story 1, ok", After(Stories.CompleteSpeaking("1")));
        Assert.Equal((true, false, false),
            (Stories.IsListeningCompleted("1"), Stories.IsPracticingCompleted("1"), Stories.IsLessonCompleted("1")));

        Assert.Equal("written, Story 1, completed, Story 1, ok", After(Stories.CompletePracticing("1")));
        Assert.Equal("written, completed, Story 2, ok", After(Stories.CompleteLearning("2")));
        Assert.True(Stories.IsLessonCompleted("1") && Stories.IsSpeakingCompleted("2"));
    }

    [Theory]
    [InlineData(false, true, true)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void Two_modes_of_the_three_do_not_complete_a_story(bool listens, bool practises, bool speaks)
    {
        if (listens) Stories.CompleteListening("1");
        if (practises) Stories.CompletePracticing("1");
        if (speaks) Stories.CompleteSpeaking("1");

        Assert.False(Stories.IsLessonCompleted("1"));
        Assert.DoesNotContain("completed", heard);
    }

    [Fact]
    public void Each_change_keeps_the_rest_of_the_row_and_stamps_the_time()
    {
        stage.Insert(new StoryProgress { storyId = 1, profileId = An, isListening = true, scores = """[{"Score":80.5}]""" });
        stage.UtcNow += TimeSpan.FromHours(1);

        Assert.Equal("written, favourite True, Story 1, ok", After(Stories.SetFavorite("1", true)));
        Assert.Equal("written, activity 12, Story 1, ok", After(Stories.CompleteActivity("1", 12)));
        Assert.Equal("written, activity 12, Story 1, ok", After(Stories.CompleteActivity("1", 12)));

        Assert.Equivalent(
            new { isListening = true, isFavorite = true, actsLearned = "[12]", updatedAt = Clock.UnixSeconds, version = 1 },
            Assert.Single(stage.Database.Table<StoryProgress>()));
        Assert.Equal(80.5f, Stories.GetLessonProgress("1")!.GetScore(0));
        Assert.True(Stories.AreAllActivitiesCompleted("1", [new() { id = 12 }]));
        Assert.False(Stories.AreAllActivitiesCompleted("1", [new() { id = 12 }, new() { id = 13 }]));
        Assert.False(Stories.AreAllActivitiesCompleted("1", []));
    }

    [Fact]
    public void Lessons_audio_books_and_videos_are_recorded_for_the_active_child_alone()
    {
        var (books, videos) = (SyncAudioHelper.Instance, SyncVideoHelper.Instance);

        Assert.Equal("written, activity 7, Lesson 1, ok", After(Lessons.CompleteActivity("1", 7)));
        Assert.False(Lessons.IsLessonFullyCompleted("1"));
        Assert.Equal("written, completed, Lesson 1, ok", After(Lessons.CompleteLesson("1")));
        Assert.Equal("written, completed, AudioBook 1, ok", After(books.CompleteListening("1")));
        Assert.Equal("written, favourite False, AudioBook 1, ok", After(books.SetFavorite("1", false)));
        Assert.Equal("written, completed, Video 1, ok", After(videos.CompleteWatching("1")));
        Assert.Equal((true, false), (Lessons.SetCurrentLevel(42), Lessons.SetCurrentLevel(0)));
        int[] Standing() =>
            [Lessons.GetCompletedLessons().Count, books.GetCompletedAudioBooks().Count, videos.GetCompletedVideos().Count,
                Lessons.GetCurrentLevel()];

        Assert.Equal([1, 1, 1, 42], Standing());
        Assert.True(Lessons.IsActivityCompleted("1", 7));
        SwitchTo(Binh);
        Assert.Equal([0, 0, 0, 1], Standing());
    }

    [Fact]
    public void The_reading_challenge_keeps_its_progress_apart_and_can_forget_it()
    {
        var challenge = ReadingChallengeStoryHelper.Instance;
        challenge.CompleteListening("1");

        Assert.Equal((true, false), (challenge.IsListeningCompleted("1"), Stories.IsListeningCompleted("1")));
        heard.Clear();
        Assert.Equal("refused", After(SyncDataManager.Instance.DeleteReadingChallengeStoryProgress(1, Binh)));
        Assert.Equal("written, ok", After(SyncDataManager.Instance.DeleteReadingChallengeStoryProgress(1, An)));
        Assert.Empty(challenge.GetAllLessonProgress());
    }

    [Fact]
    public void A_row_that_cannot_be_read_is_not_replaced_by_an_empty_one()
    {
        // The table is put behind a view that takes writes but fails every read.
        stage.Insert(new VideoProgress { videoId = 1, profileId = An });
        stage.Database.Execute("ALTER TABLE VideoProgress RENAME TO Real");
        stage.Database.Execute("CREATE VIEW VideoProgress AS SELECT *, json(iif(videoId, '{', '')) AS broken FROM Real");
        stage.Database.Execute("CREATE TRIGGER write INSTEAD OF INSERT ON VideoProgress BEGIN DELETE FROM Real; END");

        Assert.Equal("refused", After(SyncVideoHelper.Instance.CompleteWatching("1")));
        Assert.Single(stage.Database.QueryGeneric("SELECT * FROM Real"));
        Assert.StartsWith("Failed to get video progress: ", Assert.Single(stage.Errors));
    }

    [Fact]
    public void What_is_refused_or_fails_is_not_announced()
    {
        Assert.Equal("refused", After(Stories.CompleteListening("one")));
        Assert.Equal("refused", After(Stories.CompleteActivity("1", -1)));
        stage.ExpectNoErrors();

        Refuse("INSERT ON StoryProgress");
        Assert.Equal("refused", After(Stories.CompleteListening("1")));
        Assert.Equal("refused", After(Lessons.CompleteLesson("")));
        SwitchTo(0);
        Assert.Equal("refused", After(Stories.CompleteListening("1")));
        stage.Restart();
        Assert.Equal("refused", After(Lessons.CompleteLesson("1")));

        Assert.Equal(
            [
                "Failed to save story progress: refused",
                "Invalid lesson ID provided",
                "SyncStoryHelper: Invalid profile ID. Ensure UserData is initialized.",
                "SyncLessonHelper not initialized. Call Initialize() first.",
            ],
            stage.Errors);
    }

    [Fact]
    public void A_failing_listener_fails_the_call_but_the_progress_stays()
    {
        SyncEventManager.Instance.OnLessonCompleted += (_, _, _) => throw new IOException("deaf");

        Assert.False(Lessons.CompleteLesson("1"));
        Assert.True(Lessons.IsLessonFullyCompleted("1"));
        Assert.Equal(["Failed to complete lesson 1: deaf"], stage.Errors);

        var counts = SyncEventManager.Instance.GetSubscriptionCounts();
        Assert.Equal((18, 2, 0), (counts.Count, counts["OnLessonCompleted"], counts["OnOfflineModeChanged"]));
    }
}
