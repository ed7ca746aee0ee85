/*
 * Copies rows read from the database into the objects shown on screen, without any queries of its
 * own. Stories, audio books and videos set their particular fields in an initializer and then pass
 * through WithCommonFields, which fills what they share. Interactive videos and categories are
 * built directly, since their rows name their fields differently.
 */
using Pivran.Config;
using Pivran.DataRepository;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Service.Helper;

/// <summary>Turns the repository's rows into the items that the screens show.</summary>
public static class DataMappingHelper
{
    /// <summary>
    /// Two ids travel with a story: a row with id 12 and storyId 340 gives Id "12" and StoryId
    /// "340". The enum casts check nothing, so a level number without a name in StoryLevel passes
    /// through as it is.
    /// </summary>
    public static DataStory MapStoryItemToDataStory(StoryItem item) => WithCommonFields(item, new DataStory
    {
        StoryId = item.storyId.ToString(),
        Level = (StoryLevel)item.levelId,
        WrittenBy = item.authorName,
        IllustratedBy = item.illustratedBy,
        StoryType = (StoryType)item.storyType,
        IsFavourite = item.isFavorite,
        IsDownloaded = item.isDownloaded,
        BundleFileName = item.fileBundle,
        TitleAudioPath = item.titleAudioPath,
        TitleSyncData = WordSyncParser.ParseOrNone(item.syncData),
    });

    /// <summary>
    /// AudioBookId must be kept beside the common Id, because progress is stored under the former.
    /// </summary>
    public static DataAudioBook MapAudioBookItemToDataAudioBook(AudioBookItem item) => WithCommonFields(item, new DataAudioBook
    {
        Level = (AudioBookLevel)item.levelId,
        TotalDuration = item.duration,
        AudioPath = item.audioPath,
        IsDownloaded = item.isDownloaded,
        Content = item.content,
        AudioBookId = item.audioBookId,
        CategoryId = item.categoryId,
        IsFavorite = item.isFavorite,
    });

    public static DataVideo MapVideoItemToDataVideo(VideoItem item) => WithCommonFields(item, new DataVideo
    {
        TotalDuration = item.duration,
        VideoPath = item.videoPath,
        SubtitlesJson = item.subtitlesJson,
    });

    /// <summary>
    /// Sets no completed or new mark, so those keep their defaults. A missing name or thumbnail
    /// becomes an empty string, and the stored content path is expanded to a full address here.
    /// </summary>
    public static DataInteractiveVideo MapInteractiveVideoItemToDataInteractiveVideo(InteractiveVideoItem item) => new()
    {
        Id = item.id.ToString(),
        Title = item.name ?? "",
        ThumbnailUrl = item.thumbPath ?? "",
        GameId = item.gameId,
        SeriesId = item.seriesId,
        VideoOrder = item.orderBy,
        ContentPath = CourseInstallConfig.GetFullVideoUrl(item.contentPath),
        ContentVersion = item.contentVersion,
    };

    public static Topic MapCategoryItemToTopic(CategoryItem item) =>
        new() { Id = item.id.ToString(), Title = item.name, ThumbnailUrl = item.thumbPath };

    /// <summary>
    /// Changes the given item and returns that same object; being generic, it lets callers keep the
    /// concrete type. It runs after the initializer, so a common field set there would be
    /// overwritten.
    /// </summary>
    static T WithCommonFields<T>(HomeItem row, T item) where T : DataContentItem
    {
        item.Id = row.id.ToString();
        item.Title = row.title;
        item.ThumbnailUrl = row.thumbPath;
        item.IsCompleted = row.isCompleted;
        item.IsNew = row.isNew;
        return item;
    }
}
