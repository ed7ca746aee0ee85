using Pivran.Data.Models.ORM;

namespace Pivran.Tests.Data;

public sealed class MediaQueryTests : DataTest
{
    [Fact]
    public void Audio_books_come_unfinished_and_newest_first_with_progress_found_by_their_second_number()
    {
        stage.Insert(
            new AudioBook
            {
                id = 1, audioBookId = 2, name = "heard", levelId = 46, datePublish = DaysAgo(1),
                isDownloaded = true
            },
            new AudioBook { id = 2, audioBookId = 1, name = "old", levelId = 46, datePublish = DaysAgo(30), categoryId = 5 },
            new AudioBook { id = 3, audioBookId = 30, name = "new", levelId = 47, datePublish = DaysAgo(2), isDownloaded = true },
            new AudioBook { id = 4, audioBookId = 40, name = "heardLater", levelId = 47, datePublish = DaysAgo(20) },
            new AudioBookProgress { audioBookId = 2, profileId = An, isCompleted = true, isFavorite = true, updatedAt = 1 },
            new AudioBookProgress { audioBookId = 40, profileId = An, isCompleted = true, updatedAt = 2 },
            new AudioBookProgress { audioBookId = 30, profileId = Binh, isCompleted = true, isFavorite = true });

        Assert.Equal("new old heard heardLater", Titles(Repository.GetAudioBooks(An)));
        Assert.Equal("old heard", Titles(Repository.GetAudioBooksByLevelId(An, 46)));
        Assert.Equal("old", Titles(Repository.GetAudioBooks(An, categoryId: 5)));
        Assert.Equal("heardLater", Titles(Repository.GetAudioBooks(An, 1, 5, searchTerm: "heard")));
        Assert.Equal("heard", Titles(Repository.GetAudioBooks(An, isFavoriteFilter: true)));
        Assert.Equal("heardLater heard", Titles(Repository.GetRecentlyReadAudioBooks(An)));
        Assert.Equal("heard new", Titles(Repository.GetDownloadedAudioBooks(An)));
        Assert.True(Repository.GetAudioBookById(1) is { title: "heard", isCompleted: true, isFavorite: true, isNew: false });
        Assert.True(Repository.GetAudioBookById(3) is { isCompleted: false, isFavorite: false, isNew: true, content: "" });
        Assert.Null(Repository.GetAudioBookById(30));
    }

    [Fact]
    public void Videos_come_unwatched_and_newest_first()
    {
        stage.Insert(
            new Video { id = 1, name = "seen", datePublish = DaysAgo(1), categoryId = 5 },
            new Video { id = 2, name = "old", datePublish = DaysAgo(30), categoryId = 5, subtitlesJson = "" },
            new Video { id = 3, name = "new", datePublish = DaysAgo(2), subtitlesJson = "[1]" },
            new VideoProgress { videoId = 1, profileId = An, isCompleted = true },
            new VideoProgress { videoId = 404, profileId = An, isCompleted = true },
            new VideoProgress { videoId = 3, profileId = Binh, isCompleted = true });

        Assert.Equal([("new", true, false, "[1]"), ("old", false, false, null), ("seen", false, true, null)],
            Repository.GetVideos(An).data.Select(video => (video.title, video.isNew, video.isCompleted, video.subtitlesJson)));
        Assert.Equal("new old seen", Titles(Repository.GetVideosWithExclusions(An, [])));
        Assert.Equal("seen", Titles(Repository.GetVideosWithExclusions(An, [3], searchTerm: "e")));
        Assert.Equal(0, Repository.GetVideosWithExclusions(An, [1, 2, 3]).total);
        Assert.Equal("old seen", Titles(Repository.GetVideosByCategoryId(An, 5)));
        Assert.Equal([5], Repository.GetVideoCategoryIds());

        // A video that has left the course is still counted as watched.
        var recent = Repository.GetRecentlyReadVideos(An);
        Assert.Equal(("seen", 2), (Titles(recent), recent.total));
    }

    [Fact]
    public void The_new_videos_are_ten_and_pages_of_videos_from_one_day_never_overlap()
    {
        stage.Insert(Enumerable.Range(1, 12).Select(id => new Video { id = id, datePublish = DaysAgo(9) }));

        var latest = Repository.GetNewVideos(An);

        Assert.Equal((10, 12), (latest.data.Count, latest.total));
        Assert.Equal(Enumerable.Range(1, 12),
            latest.data.Concat(Repository.GetVideos(An, 10, 10).data).Select(video => video.id));
    }
}
