namespace Pivran.Manager.Story.VideoStory;

public sealed class MockVideoStoryDataProvider(MockVideoStoryData? data) : IVideoStoryContentDataProvider
{
    public Task<VideoStoryManifest?> LoadManifestAsync() => Task.FromResult<VideoStoryManifest?>(new(data?.Slices.Count ?? 0));

    public Task<VideoStoryPage?> LoadPageAsync(int pageIndex)
    {
        if (data is null || pageIndex < 0 || pageIndex >= data.Slices.Count) return Task.FromResult<VideoStoryPage?>(null);
        var preview = data.StartFramePreviewSprites.ElementAtOrDefault(pageIndex);
        return Task.FromResult<VideoStoryPage?>(new(pageIndex, data.Slices[pageIndex], data.VideoResolution, preview));
    }

    public string? GetVideoPath() => data?.VideoPath;

    public AudioClip? GetBackgroundMusic() => data?.BackGroundMusic;
}

/// <summary>A video story that is made by hand, without a bundle and without text.</summary>
public sealed class MockVideoStoryData
{
    public string? VideoPath;
    public AudioClip? BackGroundMusic;
    public Vector2 VideoResolution;
    public List<VideoPageSlice> Slices = [];

    /// <summary>In the order of the slices; the last ones may be left out.</summary>
    public List<Sprite> StartFramePreviewSprites = [];
}
