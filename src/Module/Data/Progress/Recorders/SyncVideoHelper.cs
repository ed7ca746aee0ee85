/*
 * Records watched videos and returns their progress through the inherited recorder methods, which
 * work on the video table by way of SyncProgressManager. A video has a single completion flag and,
 * unlike an audio book, no favourite.
 */
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Game.SyncSystem.Helpers;

public sealed class SyncVideoHelper : ProgressRecorder<VideoLessonProgress>
{
    static SyncVideoHelper() => Runtime.OnReset(() => Instance = new());

    public static SyncVideoHelper Instance { get; private set; } = new();

    protected override FeatureType FeatureType => FeatureType.Video;
    protected override IProgressBook<VideoLessonProgress> Book => SyncProgressManager.Instance.Videos;
    protected override string ItemName => "video";

    public bool CompleteWatching(string videoId) => RecordCompletion(videoId, $"Failed to complete watching video {videoId}: ");

    public VideoLessonProgress? GetVideoProgress(string videoId) => FetchLessonProgress(videoId);

    /// <summary>
    /// A video without a record counts as not completed.
    /// </summary>
    public bool IsVideoFullyCompleted(string videoId) => FetchLessonProgress(videoId)?.IsCompleted ?? false;

    public List<VideoLessonProgress> GetAllVideoProgress() => FetchAllLessonProgress();

    /// <summary>
    /// Reads all records of the profile and filters them in memory.
    /// </summary>
    public List<VideoLessonProgress> GetCompletedVideos() => FetchAllLessonProgress().FindAll(video => video.IsCompleted);
}
