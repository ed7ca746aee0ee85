using Pivran.Course;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Tests.Data;

public sealed class CacheTests : DataTest
{
    readonly CourseDataManager data;

    public CacheTests()
    {
        data = new();
        FillTables();
    }

    void FillTables() => stage.Insert(
        new Category { id = 5, name = "Animals" },
        new Story { id = 1, name = "Red fox", categoryId = 5, isDownloaded = true, orderBy = 1 },
        new Story { id = 2, name = "Moon", orderBy = 2 },
        new Story { id = 3, name = "Rain", orderBy = 3 },
        new AudioBook { id = 1, audioBookId = 11, name = "Fox tales", isDownloaded = true },
        new Video { id = 1, name = "Fox dance" },
        new InteractiveVideo { id = 8, name = "Help the FOX", orderBy = 2 },
        new InteractiveVideo { id = 9, name = "Wash hands", orderBy = 1 },
        new StoryProgress { storyId = 1, profileId = An, isListening = true, isFavorite = true },
        new AudioBookProgress { audioBookId = 11, profileId = An, isFavorite = true },
        new VideoProgress { videoId = 8, profileId = An, isCompleted = true });

    StoryRepository Stories => data.StoryRepository;

    Task<List<DataStory>> LoadFox(int child) => Stories.GetStoriesBySearchAsync("fox", child, 4);

    Task<List<DataInteractiveVideo>> LoadInteractive(int child, int? page = null) =>
        InteractiveVideoProvider.Current.GetInteractiveVideosAsync(data.VideoRepository, child, page, 1);

    [Fact]
    public void Every_list_holds_the_same_object_and_later_rows_do_not_overwrite_it()
    {
        var fox = stage.Await(LoadFox(An))[0];
        fox.IsFavourite = false;

        Assert.Same(fox, Assert.Single(stage.Await(Stories.GetStoriesByPageAsync(An, page: 1, pageSize: 1))));
        Assert.Equal("Rain", Assert.Single(stage.Await(Stories.GetStoriesByPageAsync(An, page: 2, pageSize: 2))).Title);
        Assert.Same(fox, Stories.GetById("1"));
        Assert.False(fox.IsFavourite);
    }

    [Fact]
    public void A_list_that_is_still_loading_when_the_child_changes_leaves_nothing_for_the_next_child()
    {
        var loading = LoadFox(An);
        SwitchTo(Binh);

        Assert.True(stage.Await(loading)[0].IsFavourite);
        Assert.Null(Stories.GetById("1"));
        Assert.True(stage.Await(LoadFox(Binh))[0] is { IsFavourite: false, IsCompleted: false });
    }

    [Fact]
    public void Neither_do_the_later_queries_of_a_request_that_the_earlier_child_began()
    {
        var suggestions = data.LoadSuggestionDataAsync(An, 4);
        SwitchTo(Binh);
        var video = stage.Await(LoadInteractive(Binh))[1];
        stage.Await(suggestions);

        Assert.True(stage.Await(LoadInteractive(An))[1].IsCompleted);
        Assert.False(video.IsCompleted);
        Assert.False(stage.Await(LoadFox(Binh))[0].IsFavourite);
        Assert.True(stage.Await(LoadFox(An))[0].IsFavourite);
    }

    [Fact]
    public void Nor_does_a_child_who_was_replaced_without_an_event()
    {
        stage.Await(LoadFox(An));
        User.UserData.Profile.Id = Binh;

        Assert.False(stage.Await(LoadFox(Binh))[0].IsFavourite);
    }

    [Fact]
    public void Rows_asked_for_before_a_clearing_stay_out_of_the_cache()
    {
        var loading = LoadFox(An);
        Stories.ClearCache();
        stage.Await(loading);

        Assert.Null(Stories.GetById("1"));
    }

    [Fact]
    public void Each_consumer_learns_once_which_cached_items_changed()
    {
        stage.Await(LoadFox(An));
        Stories.RegisterConsumer("home");
        Stories.RegisterConsumer("search");

        Stories.NotifyDataChanged("2");
        Assert.False(Stories.HasPendingUpdates("home"));
        Assert.True(Stories.HasPendingUpdates("stranger"));

        Stories.NotifyDataChanged("1");
        Stories.NotifyDataChanged("1");
        Assert.Equal(["1"], Stories.GetAndClearPendingChangedIdsForConsumer("home"));
        Assert.Empty(Stories.GetAndClearPendingChangedIdsForConsumer("home"));
        Stories.MarkConsumerRefreshed("home");
        Assert.Equal((false, true), (Stories.HasPendingUpdates("home"), Stories.HasPendingUpdates("search")));

        Stories.ClearCache();
        Stories.RegisterConsumer("search");
        Assert.Equal(["1"], Stories.GetAndClearPendingChangedIdsForConsumer("search"));
    }

    [Fact]
    public void Cached_items_follow_the_end_of_their_downloads_and_the_resets_of_their_kind()
    {
        var story = stage.Await(LoadFox(An))[0];
        var book = stage.Await(data.AudioBookRepository.GetFavoriteAudioBooksAsync(An, 0))[0];
        (bool, bool) After<T>(T message) where T : struct
        {
            ObserverManager.TriggerEvent(message);
            return (story.IsDownloaded, book.IsDownloaded);
        }

        Assert.Equal((true, true), After(new StoryDownloadProgressChannel(1, 0.5f, DownloadStatus.Downloading)));
        Assert.Equal((false, true), After(new StoryDownloadProgressChannel(1, 0, DownloadStatus.Failed)));
        Assert.Equal((true, true), After(new StoryDownloadProgressChannel(1, 1, DownloadStatus.Success)));
        Assert.Equal((true, true), After(new DownloadStatusResetEvent(DownloadStatusResetType.Lesson)));
        Assert.Equal((false, true), After(new DownloadStatusResetEvent(DownloadStatusResetType.Story)));
        Assert.Equal((false, false), After(new AudioBookDownloadProgressChannel(1, 0, DownloadStatus.Canceled)));

        data.Dispose();
        Assert.Equal((false, false), After(new StoryDownloadProgressChannel(1, 1, DownloadStatus.Success)));
    }

    [Fact]
    public void Queries_run_on_a_worker_and_a_token_counts_only_until_they_start()
    {
        using var cancel = new CancellationTokenSource();
        var queryThread = 0;
        void CancelInsideQuery(LogEntry entry)
        {
            if (!entry.Text.Contains("total count")) return;
            queryThread = Environment.CurrentManagedThreadId;
            cancel.Cancel();
        }

        Log.Written += CancelInsideQuery;
        var stories = stage.Await(Stories.GetRecommendedStoriesAsync(An, 4, null, null, cancel.Token));
        Log.Written -= CancelInsideQuery;

        Assert.Equal(3, stories.Count);
        Assert.NotEqual(Environment.CurrentManagedThreadId, queryThread);
        Assert.ThrowsAny<OperationCanceledException>(() => stage.Await(Stories.GetRecentStoriesAsync(An, cancel.Token)));
        Assert.Empty(stage.Await(data.ProcessSearchQueryAsync("fox", An, 4, cancel.Token)));
        Assert.Empty(stage.Await(data.LoadSuggestionDataAsync(An, 4, cancel.Token)));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Search_suggestions_and_topics_make_a_row_of_each_kind_that_has_something()
    {
        IEnumerable<string> Rows(Task<List<DataFeedSection>> load) => stage.Await(load)
            .Select(row => $"{row.Title!.Split('.')[^1]}: {string.Join(", ", row.Items.Select(item => item.Title))}");

        Assert.Equal(["story: Red fox", "video: Fox dance, Help the FOX", "audiobook: Fox tales"],
            Rows(data.ProcessSearchQueryAsync(" fox ", An, 4)));
        Assert.Equal(
            ["topic: Animals", "favoriteStories: Red fox", "recentReadStories: Red fox", "recentWatchedVideos: Help the FOX",
                "favoriteAudioBooks: Fox tales"],
            Rows(data.LoadSuggestionDataAsync(An, 4)));
        Assert.Equal(["story: Red fox"], Rows(data.ProcessSearchByTopicAsync(new Topic { Id = "5" }, An)));
        Assert.Empty(Rows(data.ProcessSearchByTopicAsync(new Topic { Id = "five" }, An)));
        Assert.Equal("8", Assert.Single(stage.Await(LoadInteractive(An, page: 2))).Id);
    }

    [Theory]
    [InlineData(ContentType.Story, ContentListType.Favorite, "", "Red fox")]
    [InlineData(ContentType.AudioBook, ContentListType.Favorite, "", "Fox tales")]
    [InlineData(ContentType.Video, ContentListType.Favorite, "", "")]
    [InlineData(ContentType.Story, ContentListType.Recent, "", "Red fox")]
    [InlineData(ContentType.Story, ContentListType.ByTopic, "5", "Red fox")]
    [InlineData(ContentType.Story, ContentListType.ByTopic, "five", "")]
    [InlineData(ContentType.Video, ContentListType.BySearchQuery, "fox", "Fox dance, Help the FOX")]
    [InlineData(ContentType.Story, ContentListType.BySearchQuery, "", "")]
    public void A_see_all_request_finds_its_list(ContentType kind, ContentListType filter, string text, string titles)
    {
        var request = new ContentListRequest { ContentType = kind, FilterType = filter, SearchQuery = text, TopicId = text };

        Assert.Equal(titles,
            string.Join(", ", stage.Await(data.ProcessContentListRequestAsync(request, An)).Select(item => item.Title)));
    }

    [Fact]
    public void A_database_error_fails_a_text_search_and_empties_the_other_requests()
    {
        stage.Database.Execute("DROP TABLE AudioBook");

        Assert.ThrowsAny<SQLite.SQLiteException>(() => stage.Await(data.ProcessSearchQueryAsync("fox", An, 4)));
        Assert.Empty(stage.Await(data.ProcessSearchByTopicAsync(new Topic { Id = "5" }, An)));
        Assert.Empty(stage.Await(data.LoadSuggestionDataAsync(An, 4)));
        Assert.Empty(stage.Await(data.ProcessContentListRequestAsync(new() { ContentType = ContentType.AudioBook }, An)));
        Assert.Equal(3, stage.Errors.Count);
    }
}
