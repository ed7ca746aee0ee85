/*
 * Times the repository's queries, with the mapping of paged rows to content items, against one
 * limit. Run starts the database service, fills it with LargeCourse and then measures list after
 * list. Lists that come in pages go through Paged, which takes turns between the children and
 * samples five places in the list. Reads without pages go through Whole.
 */
using Pivran.DataRepository;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.User;
using static Pivran.Service.Helper.DataMappingHelper;

namespace Pivran.Benchmarks;

/// <summary>How long a page of each list takes, from the query to the content items, in a very large course.</summary>
static class ListsBenchmark
{
    /// <summary>
    /// Level and Category must occur in LargeCourse, whose story levels are 4 to 17 and whose
    /// categories are 1 to 20. Otherwise the filtered lists would be empty, and Paged would throw.
    /// </summary>
    const int PageSize = 20, Runs = 100, Level = 8, Category = 3;
    const double LimitMilliseconds = 10;

    static readonly StoryType[] Types = [StoryType.Static, StoryType.Animation, StoryType.Icon, StoryType.Video];

    public static void Run()
    {
        // The host stays inactive until the choice of services is set, so that SupportSystem
        // already finds it when it is activated.
        var host = new SceneObject(nameof(SupportSystem), active: false);
        var services = host.Add<SupportSystem>();
        (services.enableSelectedService, services.selectedServices) = (true, SupportSystem.ServiceIDs.Database);
        host.SetActive(true);
        LargeCourse.Fill(DatabaseHelper.Instance.SQLManager);
        // One of the children for whom LargeCourse has made progress. The paged lists don't depend
        // on it for their child: they pass an id themselves.
        UserData.Profile.Id = 1;

        var db = DataRepositoryHelper.Instance.Repository;
        Console.WriteLine($"95 of 100 runs, for the slowest of five pages of {PageSize} spread from a list's first to its last");
        Stories("stories", (child, offset) => db.GetStories(child, Level, offset, PageSize));
        Stories("stories, searched", (child, offset) => db.GetStories(child, Level, offset, PageSize, searchTerm: "fox"));
        // Five of the twelve words in LargeCourse contain an \"e\", so about 88 in 100 titles do,
        // against 29 for \"fox\". This search has far more matches to deal with.
        Stories("stories, searched for one letter",
            (child, offset) => db.GetStories(child, Level, offset, PageSize, searchTerm: "e"));
        Stories("stories, filtered by topic", (child, offset) => db.GetStories(child, Level, offset, PageSize, Category));
        Stories("favourite stories", (child, offset) => db.GetStories(child, Level, offset, PageSize, isFavoriteFilter: true));
        Stories("recommended stories", (child, offset) => db.GetRecommendedStories(child, Level, offset, PageSize, Types));
        Stories("stories of a level", (child, offset) => db.GetStoriesByLevelId(child, Level, offset, PageSize, Types));
        Stories("stories of a topic", (child, offset) => db.GetStoriesByCategory(child, Category, Level, offset, PageSize));
        Stories("recent stories", (child, offset) => db.GetRecentlyReadStories(child, offset, PageSize));
        Stories("downloaded stories", (child, offset) => db.GetDownloadedStories(child, offset, PageSize));

        AudioBooks("audio books", (child, offset) => db.GetAudioBooks(child, offset, PageSize));
        AudioBooks("audio books, searched", (child, offset) => db.GetAudioBooks(child, offset, PageSize, searchTerm: "fox"));
        AudioBooks("favourite audio books", (child, offset) => db.GetAudioBooks(child, offset, PageSize, isFavoriteFilter: true));
        AudioBooks("audio books of a level", (child, offset) => db.GetAudioBooksByLevelId(child, 47, offset, PageSize));
        AudioBooks("recent audio books", (child, offset) => db.GetRecentlyReadAudioBooks(child, offset, PageSize));
        AudioBooks("downloaded audio books", (child, offset) => db.GetDownloadedAudioBooks(child, offset, PageSize));

        Videos("videos", (child, offset) => db.GetVideos(child, offset, PageSize));
        Videos("videos, searched", (child, offset) => db.GetVideos(child, offset, PageSize, "fox"));
        Videos("videos without the new ones", (child, offset) => db.GetVideosWithExclusions(child, [1, 2, 3], offset, PageSize));
        Videos("videos of a topic", (child, offset) => db.GetVideosByCategoryId(child, Category, offset, PageSize));
        Videos("recent videos", (child, offset) => db.GetRecentlyReadVideos(child, offset, PageSize));

        Whole("new videos", () => db.GetNewVideos(1));
        Whole("interactive videos", () => db.GetInteractiveVideos());
        Whole("topics", () => db.GetCategories());
        Whole("topics that have stories", () => db.GetStoryCategoryIds());
        Whole("lesson map", () => db.GetMapLessonByOrder(2));
        Whole("progress of the lesson levels", () => db.GetLevelProgresses());
        Whole("activities of a lesson", () => db.GetActivitiesByLessonId(77));
        Whole("activities of a story", () => db.GetActivitiesByStoryId(77));
        host.DestroyNow();
    }

    /// <summary>
    /// DataStories is accepted as a DataPage of its row type because Func is covariant in its
    /// result. The compiler takes TRow from there, and the mapper must fit it.
    /// </summary>
    static void Stories(string name, Func<int, int, DataStories> page) => Paged(name, page, MapStoryItemToDataStory);

    static void AudioBooks(string name, Func<int, int, DataAudioBooks> page) =>
        Paged(name, page, MapAudioBookItemToDataAudioBook);

    static void Videos(string name, Func<int, int, DataVideos> page) => Paged(name, page, MapVideoItemToDataVideo);

    /// <summary>
    /// Reports the slowest of five places in a list, each measured over its own series of runs. The
    /// mapper's results are discarded, so object is enough as their common type.
    /// </summary>
    static void Paged<TRow>(string name, Func<int, int, DataPage<TRow>> page, Converter<TRow, object> map)
    {
        // The children's lists differ in length. The shortest sets the range, so that each child
        // has rows on the last page measured.
        var total = Enumerable.Range(1, LargeCourse.Children).Min(child => page(child, 0).total);
        if (total == 0) throw new InvalidOperationException($"The list of {name} is empty, so it would measure nothing.");

        var run = 0;
        // One is subtracted so that a full last page counts as the last: 40 rows give 39 / 20 =
        // page 1, where 40 / 20 would point to an empty page 2.
        var lastPage = (total - 1) / PageSize;
        // Multiplying before dividing keeps the pages spread out: with 1,825 rows the last page is
        // 91, and the pages are 0, 22, 45, 68 and 91, so the offsets are 0, 440, 900, 1,360 and
        // 1,820. The counter goes on across all five places and picks the children 1, 2, 3, 1 and
        // so on.
        var slowest = Enumerable.Range(0, 5).Max(quarter => Figure.Within(0.95, Runs, () =>
            page(1 + run++ % LargeCourse.Children, lastPage * quarter / 4 * PageSize).data.ConvertAll(map)));
        Figure.Report($"{name} ({total})", slowest, LimitMilliseconds, "ms");
    }

    /// <summary>
    /// These reads have no offset and no total, so a single series of runs gives the figure, with
    /// no mapping and no check for an empty result.
    /// </summary>
    static void Whole(string name, Action read) => Figure.Report(name, Figure.Within(0.95, Runs, read), LimitMilliseconds, "ms");
}
