using Pivran.Course;
using Pivran.Data.CourseInstall;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;

namespace Pivran.Tests.Content;

/// <summary>A lesson, a story, a video story and an audio book are on the disk, and then the tables that knew it are lost.</summary>
public sealed class LostDownloadFlagTests : ContentTest
{
    const int Plain = 9, Film = 8;

    static readonly Dictionary<string, string> Flags = new()
    {
        ["game"] = "GameData WHERE isDownloaded",
        ["lesson"] = "Lesson WHERE isDownloaded",
        ["story"] = $"Story WHERE isDownloaded AND id = {Plain}",
        ["challenge"] = "ReadingChallengeStory WHERE isDownloaded",
        ["film"] = $"Story WHERE isDownloaded AND id = {Film}",
        ["recording"] = "AudioBook WHERE isDownloaded",
    };

    public LostDownloadFlagTests()
    {
        PutGame(7);
        PutActivity("a.zip", 1);
        PutVideoStory("film.bundle");
        server.Put("stories/plain.bundle", Bundle(9));
        server.Put("audio/frog song.ogg", Noise(10));
        stage.Insert(
            new Story { id = Plain, fileBundle = "2026/plain.bundle" },
            new ReadingChallengeStory { id = Plain, fileBundle = "2026/plain.bundle" },
            new StoryActivity { lessonId = Plain, gameId = 7, urlDownload = "2026/a.zip" },
            new Story { id = Film, fileBundle = "film.bundle", type = (int)StoryType.Video },
            new AudioBook { id = 1, audioPath = "2026/frog%20song.ogg?v=2" },
            new Lesson { id = 1 },
            new LessonActivity { lessonId = 1, gameId = 7, urlDownload = "2026/a.zip" },
            new LessonActivity
            {
                lessonId = 1,
                type = Activity.STORY_TYPE,
                storyDataJson = $$"""{ "story_id": {{Film}}, "file_bundle": "film.bundle", "story_info": { "type": 5 } }""",
            });

        new CourseLessonDownloadManager().StartDownloadLesson(1, 0,
            [new ActivityDownloadItem(1, "a.zip"), new StoryDownloadItem(2, Film, "film.bundle", StoryType.Video)],
            isPriority: true);
        new CourseStoryDownloadManager().StartStoryDownload(Plain, "plain.bundle", ["a.zip"], StoryType.Static, isPriority: true);
        new CourseStoryDownloadManager().StartStoryDownload(Film, "film.bundle", [], StoryType.Video, isPriority: true);
        AudioBookDownloadManager.Instance.StartDownloadAudioBook(
            1, 0, [server.Url("audio/frog%20song.ogg?v=2")], isPriority: true, isManual: true);
        stage.Until(() => Flagged.Count() == Flags.Count);
    }

    IEnumerable<string> Flagged =>
        Flags.Keys.Where(kind => stage.Database.QueryGeneric("SELECT 1 FROM " + Flags[kind]).Count > 0);

    [Fact]
    public void All_that_lies_whole_on_the_disk_counts_again_once()
    {
        LoseTables();
        LostDownloadFlags.Restore();
        Assert.Equal(Flags.Keys, Flagged);

        ClearFlags();
        LostDownloadFlags.Restore();
        Assert.Empty(Flagged);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("story/bundles/plain.bundle", "story challenge")]
    [InlineData("story/bundles/film.bundle", "film lesson")]
    [InlineData("story/activities/zips/a.zip", "story challenge")]
    [InlineData("story/words/1.bundle", "story challenge")]
    [InlineData("lessons/activities/zips/a.zip", "lesson")]
    [InlineData("lessons/words/1.bundle", "lesson")]
    [InlineData("Downloads/Games/7_v1.zip", "game lesson story challenge")]
    public void What_lacks_a_part_or_has_a_damaged_one_does_not_count(string part, string spoilt)
    {
        File.WriteAllBytes(Data(part), File.ReadAllBytes(Data(part))[..50]);
        ExpectRestoredAllBut(spoilt);

        File.Delete(Data(part));
        ExpectRestoredAllBut(spoilt);
    }

    [Theory]
    [InlineData("story/videos/story_8.mp4", "film lesson")]
    [InlineData("audiobooks/audio/frog song.ogg", "recording")]
    [InlineData("story/activities/extracts/a", "story challenge")]
    public void What_is_gone_does_not_count(string part, string spoilt)
    {
        Files.Delete(Data(part));
        ExpectRestoredAllBut(spoilt);
    }

    [Theory]
    [InlineData("UPDATE Story SET fileBundle = 'new.bundle'", "story film")]
    [InlineData("UPDATE LessonActivity SET urlDownload = 'new.zip'", "lesson")]
    [InlineData("UPDATE AudioBook SET audioPath = 'new.ogg'", "recording")]
    [InlineData("UPDATE GameData SET version = 'v2'", "game lesson story challenge")]
    public void What_the_course_has_renewed_does_not_count(string renewal, string outdated)
    {
        stage.Database.Execute(renewal);
        ExpectRestoredAllBut(outdated);
    }

    void ExpectRestoredAllBut(string kinds)
    {
        LoseTables();
        LostDownloadFlags.Restore();
        Assert.Equal(Flags.Keys.Except(kinds.Split(' ')), Flagged);
    }

    /// <summary>One is enough: the course is then installed anew, and all flags with it.</summary>
    void LoseTables()
    {
        _ = new CourseRepository();
        stage.Database.Execute("DROP TABLE Category");
        _ = new CourseRepository();
        ClearFlags();
    }

    void ClearFlags()
    {
        foreach (var table in (string[])["GameData", "Lesson", "Story", "ReadingChallengeStory", "AudioBook"])
            stage.Database.Execute("UPDATE " + table + " SET isDownloaded = 0");
    }
}
