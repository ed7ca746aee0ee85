using Pivran.Course;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>A downloaded video story. All of it is read at the first request, and then served from memory.</summary>
public sealed class BundleBasedVideoStoryDataProvider(string bundlePath, int storyId) : IVideoStoryContentDataProvider
{
    static readonly TaggedLog log = new("[VIDEO_BUNDLE_PROVIDER]");

    readonly VideoStoryDataPipeline pipeline = new(bundlePath);
    readonly List<VideoStoryPage> allPages = [];
    VideoStoryManifest? manifest;
    AudioClip? backgroundMusic;
    Vector2 videoResolution;
    string? videoPath;

    bool IsInitialized => manifest is not null;

    public async Task<VideoStoryManifest?> LoadManifestAsync()
    {
        try
        {
            if (!IsInitialized) await InitializeAsync();
        }
        catch (Exception failure)
        {
            log.Error($"Error loading manifest: {failure.Message}");
        }

        return manifest;
    }

    public async Task<VideoStoryPage?> LoadPageAsync(int pageIndex)
    {
        try
        {
            if (!IsInitialized) await InitializeAsync();
            if (allPages.ElementAtOrDefault(pageIndex) is { } page) return page;
            log.Error($"Page index {pageIndex} out of bounds (0-{allPages.Count - 1})");
        }
        catch (Exception failure)
        {
            log.Error($"Error loading page {pageIndex}: {failure.Message}");
        }

        return null;
    }

    public string? GetVideoPath() => videoPath;

    public AudioClip? GetBackgroundMusic() => backgroundMusic;

    async Task InitializeAsync()
    {
        try
        {
            log.Info($"Initializing from bundle: {bundlePath}");
            if (await pipeline.LoadActivityConfigAsync() is not { } config)
            {
                log.Error("Failed to load activity config");
                return;
            }

            if (config.Option is { } option) await ApplyOption(option);
            else log.Error("No option data found in activity config");

            allPages.Clear();
            foreach (var slice in config.Data ?? []) allPages.Add(await ReadPage(allPages.Count, slice));
            manifest = new VideoStoryManifest(allPages.Count);
            log.Info($"Initialization complete. Total pages: {allPages.Count}");
        }
        catch (Exception failure)
        {
            log.Error($"Initialization failed: {failure.Message}");
            throw;
        }
    }

    async Task ApplyOption(RawVideoOption option)
    {
        videoPath = await FindVideo();
        if (option.VideoResolution is { } size) videoResolution = new Vector2(size.Width, size.Height);
        if (option.BackgroundMusic < 1) return;

        backgroundMusic = await pipeline.LoadBackgroundMusicAsync(option.BackgroundMusic);
        if (backgroundMusic is not null) log.Info($"Loaded background music: {backgroundMusic.Name}");
    }

    /// <summary>A story counts as downloaded even if its video did not come, so that gets one more try.</summary>
    async Task<string?> FindVideo()
    {
        if (VideoStoryBundleHelper.GetSavedVideoPath(storyId) is { } saved)
        {
            log.Info($"Using local video path: {saved}");
            return saved;
        }

        log.Warning($"Local video not found for story {storyId}, retrying extraction from bundle...");
        var fetched = await VideoStoryBundleHelper.ExtractAndSaveVideoAsync(bundlePath, storyId);
        if (fetched is null) log.Error($"Retry failed: could not extract video for story {storyId}");
        else log.Info($"Retry succeeded, using video path: {fetched}");
        return fetched;
    }

    async Task<VideoStoryPage> ReadPage(int pageIndex, RawVideoSliceData raw)
    {
        var slice = new VideoPageSlice(raw.StartTimeFrame, raw.EndTimeFrame, raw.EndingLoopStartFrame, raw.EndingLoopEndFrame);
        var preview = await pipeline.LoadPreviewSpriteAsync(raw.StartFrame);
        var blocks = await LoadPageTextBlocksAsync(pageIndex);
        log.Info($"Loaded page {pageIndex}: StartFrame={raw.StartTimeFrame}, EndFrame={raw.EndTimeFrame}, TextBlocks={blocks.Count}");
        return new VideoStoryPage(pageIndex, slice, videoResolution, preview) { TextBlocks = blocks };
    }

    /// <summary>A page whose text cannot be read still plays.</summary>
    async Task<List<VideoTextBlock>> LoadPageTextBlocksAsync(int pageIndex)
    {
        try
        {
            if (await pipeline.LoadRawStoryPageAsync(pageIndex) is not { Texts.Count: > 0 } rawPage)
            {
                log.Info($"No text data for page {pageIndex}");
                return [];
            }

            var words = await pipeline.LoadSpecificWordMetadataAsync(VideoStoryDataPipeline.GetAllWordIds(rawPage));
            var blocks = VideoStoryDataConverter.ConvertToTextBlocks(rawPage, words, bundlePath);
            log.Info($"Loaded {blocks.Count} text blocks for page {pageIndex}");
            return blocks;
        }
        catch (Exception failure)
        {
            log.Error($"Failed to load text blocks for page {pageIndex}: {failure.Message}");
            return [];
        }
    }
}
