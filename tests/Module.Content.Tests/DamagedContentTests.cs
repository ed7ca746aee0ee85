/*
 * Replaces served or stored files with damaged bytes and checks that the isDownloaded flags stay
 * false until sound content arrives. The constructor serves a lesson whose parts depend on one
 * another: game 7, activity a.zip with word 1, and story bundle s9. DownloadLesson and
 * DownloadStory each start a new manager, settle, and answer with the flag in the database.
 */
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;

namespace Pivran.Tests.Content;

/// <summary>Transfers that end well and still bring nothing usable, and files that go bad on the device.</summary>
public sealed class DamagedContentTests : ContentTest
{
    /// <summary>
    /// The damages differ in how they can be noticed: "half" is too short, "one wrong byte" keeps
    /// its length but has the bits at index 500 inverted, and "entry outside" is a well-formed zip
    /// with an unacceptable entry name.
    /// </summary>
    static readonly Dictionary<string, byte[]> Damages = new()
    {
        ["sign-in page"] = Bytes("<html>Sign in to this network</html>"),
        ["nothing"] = [],
        ["half"] = Bundle(1000)[..500],
        ["one wrong byte"] = [.. Bundle(1000).Select((value, place) => place == 500 ? (byte)~value : value)],
        ["entry outside"] = Zip(("../page", [])),
    };

    public DamagedContentTests()
    {
        stage.Insert(new Lesson { id = 1 }, new Story { id = 9 }, new LessonActivity { lessonId = 1, gameId = 7 });
        PutGame(7);
        PutActivity("a.zip", 1);
        server.Put("stories/s9.bundle", Bundle(9));
    }

    [Theory]
    [InlineData("stories/s9.bundle", "sign-in page")]
    [InlineData("stories/s9.bundle", "nothing")]
    [InlineData("stories/s9.bundle", "one wrong byte")]
    [InlineData("words/w1.bundle", "half")]
    [InlineData("words/w1.bundle", "nothing")]
    [InlineData("activities/a.zip", "sign-in page")]
    [InlineData("activities/a.zip", "entry outside")]
    public void A_file_that_arrives_damaged_fails_its_download_and_does_not_spoil_the_next(string file, string damage)
    {
        // The sound bytes are read back before they are overwritten, so the second round serves
        // exactly what the damage replaced.
        var sound = File.ReadAllBytes(Path.Combine(server.MediaFolder, file));
        server.Put(file, Damages[damage]);
        // Both downloads need a.zip, its word bundle and s9.bundle, so damage to any of these must
        // fail both, and neither may leave something that spoils the repeat.
        Assert.Equal((false, false), (DownloadLesson(), DownloadStory()));

        server.Put(file, sound);
        Assert.Equal((true, true), (DownloadLesson(), DownloadStory()));
    }

    [Theory]
    [InlineData("sign-in page")]
    [InlineData("nothing")]
    public void A_game_that_arrives_damaged_does_not_count(string damage)
    {
        server.Put("games/7.zip", Damages[damage]);

        // Neither the lesson nor the game itself may be flagged.
        Assert.False(DownloadLesson() || IsFlagged("GameData", 7, "gameId"));
    }

    [Fact]
    public void Archives_that_went_bad_on_the_device_are_fetched_again()
    {
        // The damaged files are planted where finished downloads are kept, so a manager that
        // trusted mere existence would skip them. The bytes compared below are those the server
        // offers.
        Files.Write(Data("lessons/activities/zips/a.zip"), Damages["one wrong byte"]);
        Files.Write(Data("story/bundles/s9.bundle"), Damages["one wrong byte"]);
        Files.Write(Data("lessons/words/1.bundle"), Damages["half"]);

        Assert.True(DownloadLesson());

        Assert.Equal(Bundle(9), File.ReadAllBytes(Data("story/bundles/s9.bundle")));
        Assert.Equal(Bundle(1), File.ReadAllBytes(Data("lessons/words/1.bundle")));
    }

    [Fact]
    public void A_sound_zip_that_finds_no_room_is_kept_for_the_lessons_that_play_from_it()
    {
        Assert.True(DownloadLesson());
        Files.Delete(Data("lessons/activities/extracts"));
        // A plain file where the extracts folder belongs makes unpacking fail although the zip is
        // sound. The zip must then survive, because lesson 1 uses it too.
        Files.Write(Data("lessons/activities/extracts"), "in the way");
        var manager = new CourseLessonDownloadManager();

        manager.StartDownloadLesson(2, 0, [new ActivityDownloadItem(1, "a.zip")], isPriority: false);
        Settle();

        Assert.Single(manager.DequeueRecentlyFailedOrCanceled());
        Assert.Equal(["a.zip"], FilesIn("lessons/activities/zips"));
    }

    bool DownloadLesson()
    {
        new CourseLessonDownloadManager().StartDownloadLesson(
            1, 0, [new ActivityDownloadItem(1, "a.zip"), new StoryDownloadItem(2, 9, "s9.bundle")], isPriority: true);
        Settle();
        return IsFlagged("Lesson", 1);
    }

    bool DownloadStory()
    {
        new CourseStoryDownloadManager().StartStoryDownload(9, "s9.bundle", ["a.zip"], StoryType.Static, isPriority: true);
        Settle();
        return IsFlagged("Story", 9);
    }
}
