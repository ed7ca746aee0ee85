using Pivran.Data;
using Pivran.DataRepository;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Manager.Home.Video;

public interface IInteractiveVideoProvider
{
    /// <summary>Pages count from 1; without a page or without a size every match comes.</summary>
    Task<List<DataInteractiveVideo>> GetInteractiveVideosAsync(VideoRepository videoRepository, int profileId, int? page,
        int? pageSize, CancellationToken token = default, string? searchTerm = null);
}

public static class InteractiveVideoProvider
{
    static InteractiveVideoProvider() => Runtime.OnReset(() => Current = null!);

    /// <summary>Installed by the newest <see cref="CourseDataManager"/>.</summary>
    public static IInteractiveVideoProvider Current { get; set; }

    /// <summary>What the child has watched of both kinds, the latest first.</summary>
    public static async Task<List<DataVideo>> GetRecentVideosAsync(
        VideoRepository videoRepository, int profileId, CancellationToken token)
    {
        var plain = await videoRepository.GetRecentVideosAsync(profileId, token);
        var interactive = await Current.GetInteractiveVideosAsync(videoRepository, profileId, null, null, token);
        return [.. plain.Concat(interactive.Where(video => video.IsCompleted)).OrderByDescending(
            video => SyncProgressManager.Instance.GetVideoProgress(video.Id, profileId.ToString())?.UpdatedAt)];
    }
}

public sealed class SqliteInteractiveVideoProvider(InteractiveVideoRepository repository) : IInteractiveVideoProvider
{
    public async Task<List<DataInteractiveVideo>> GetInteractiveVideosAsync(VideoRepository videoRepository, int profileId,
        int? page, int? pageSize, CancellationToken token = default, string? searchTerm = null)
    {
        var videos = await repository.GetAllInteractiveVideosAsync(profileId, token);
        foreach (var video in videos)
            video.IsCompleted =
                SyncProgressManager.Instance.GetVideoProgress(video.Id, profileId.ToString())?.IsCompleted ?? false;

        var term = SearchText.WithoutMarks(searchTerm ?? "");
        var matches =
            videos.Where(video => SearchText.WithoutMarks(video.Title).Contains(term, StringComparison.OrdinalIgnoreCase));
        return [.. page is { } number && pageSize is { } size ? matches.Skip(size * (number - 1)).Take(size) : matches];
    }
}
