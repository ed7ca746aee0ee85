/*
 * Checks when the flags that mark content as downloaded are set and cleared. The constructor flags
 * one row in each of six tables, and Downloaded turns the tables that still have a flagged row
 * into one text, which the tests compare after a direct update, a game update or a message from
 * the host. Refuse makes chosen writes fail, to show that a group of changes is undone as a whole.
 */
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.DataRepository;
using Pivran.Manager.Home.Downloaded;

namespace Pivran.Tests.Data;

public sealed class DownloadFlagTests : DataTest
{
    const int Shark = 1, Owls = 2;
    /// <summary>
    /// Downloaded keeps this order, so whole texts can be compared; the names serve as table names
    /// and are matched with those of ContentType.
    /// </summary>
    const string Everything = "Story Lesson AudioBook Video ReadingChallengeStory GameData";

    // The story and the lesson both play the shark game, the one game on the device.
    public DownloadFlagTests() => stage.Insert(
        new Story { id = 5, isDownloaded = true }, new StoryActivity { lessonId = 5, gameId = Shark },
        new Lesson { id = 5, isDownloaded = true }, new LessonActivity { lessonId = 5, gameId = Shark },
        new LessonActivity { lessonId = 5, gameId = Owls },
        new AudioBook { id = 5, isDownloaded = true }, new Video { id = 5, isDownloaded = true },
        new ReadingChallengeStory { id = 5, isDownloaded = true },
        new GameData { gameId = Shark, version = "1", path = "a", isDownloaded = true },
        new GameData { gameId = Owls, version = "1", path = "a" });

    string Downloaded => string.Join(' ', Everything.Split(' ')
        .Where(table => stage.Database.QueryGeneric("SELECT 1 FROM " + table + " WHERE isDownloaded").Count > 0));

    [Fact]
    public void Each_kind_has_its_own_flag()
    {
        foreach (var type in Enum.GetValues<ContentType>())
        {
            Assert.True(Repository.UpdateDownloadStatus(type, 5, false));
            Assert.Equal(Everything.Split(' ').Except([$"{type}"]), Downloaded.Split(' '));
            // Sets the flag again, so that the next round starts with the full list.
            Repository.UpdateDownloadStatus(type, 5, true);
        }

        Assert.False(Repository.UpdateDownloadStatus((ContentType)9, 5, false));
    }

    /// <summary>
    /// A new version or path of Shark clears the story, the lesson and the game. Owls may change,
    /// as it is not downloaded, though the lesson uses it; nothing plays game 3.
    /// </summary>
    [Theory]
    [InlineData(Shark, "1", "a", Everything)]
    [InlineData(Shark, "2", "a", "AudioBook Video ReadingChallengeStory")]
    [InlineData(Shark, "1", "b", "AudioBook Video ReadingChallengeStory")]
    [InlineData(Owls, "2", "a", Everything)]
    [InlineData(3, "1", "a", Everything)]
    public void Only_a_change_of_a_downloaded_game_clears_what_plays_it(int game, string version, string path, string downloaded)
    {
        Assert.True(
            Repository.UpsertGameDataBulk([new GameData { gameId = game, version = version, path = path, isDownloaded = true }]));

        Assert.Equal(downloaded, Downloaded);
        // The isDownloaded = true passed in is not taken over: the flag is set afterwards only for
        // an unchanged Shark.
        Assert.Equivalent(new { version, path, isDownloaded = game == Shark && downloaded == Everything },
            Repository.GetGameDataById(game));
    }

    [Fact]
    public void A_game_update_that_fails_halfway_is_made_up_for_by_the_next()
    {
        GameData[] update = [new() { gameId = Shark, version = "2" }, new() { gameId = Owls, version = "2" }];
        Refuse("INSERT ON GameData", $"NEW.gameId = {Owls}");

        // Shark comes first and Owls is refused, so Shark has to be undone too. Were its version 2
        // kept, the next call would see no change and leave the story and lesson flagged.
        Assert.False(Repository.UpsertGameDataBulk(update));
        Assert.Equal(Everything, Downloaded);

        StopRefusing();
        Assert.True(Repository.UpsertGameDataBulk(update));
        Assert.Equal("AudioBook Video ReadingChallengeStory", Downloaded);
    }

    [Fact]
    public void When_the_host_deletes_the_files_the_flags_go_all_together_or_not_at_all()
    {
        using var data = new CourseDataManager();
        var story = stage.Await(data.StoryRepository.GetDownloadedStoriesAsync(An))[0];
        var book = stage.Await(data.AudioBookRepository.GetDownloadedAudioBooksAsync(An))[0];
        Refuse("UPDATE ON Lesson");

        // The refused Lesson update must also hold back the other tables, the story object already
        // loaded and the dirty flag.
        stage.HostSends("deleted_data");
        Assert.Equal((Everything, true, false), (Downloaded, story.IsDownloaded, DownloadedDirtyFlags.IsStoryDirty));

        StopRefusing();
        var pictures = Path.Combine(Folders.Persistent, "images");
        Directory.Delete(pictures, recursive: true);
        File.WriteAllText(pictures, "in the way of the folder");
        // Even with a file where the images folder was, the flags must go; videos and games keep
        // theirs.
        stage.HostSends("deleted_data");
        Assert.Equal(("Video GameData", false, false), (Downloaded, story.IsDownloaded, book.IsDownloaded));
        Assert.True(DownloadedDirtyFlags.IsStoryDirty && DownloadedDirtyFlags.IsAudioBookDirty);
    }
}
