namespace Pivran.Manager.Story.VideoStory;

/// <summary>Delivers a video story. What cannot be loaded is logged and comes as none.</summary>
public interface IVideoStoryContentDataProvider
{
    /// <summary>Comes before everything else.</summary>
    Task<VideoStoryManifest?> LoadManifestAsync();

    /// <param name="pageIndex">Counted from 0.</param>
    Task<VideoStoryPage?> LoadPageAsync(int pageIndex);

    string? GetVideoPath();

    AudioClip? GetBackgroundMusic();
}
