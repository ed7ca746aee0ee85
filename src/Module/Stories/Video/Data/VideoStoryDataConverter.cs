using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>Makes the text blocks of a video page from its page file and its words.</summary>
public static class VideoStoryDataConverter
{
    static readonly TaggedLog log = new("[VIDEO_CONVERTER]");

    /// <summary>A word that is missing reads like "Word_12".</summary>
    public static List<VideoTextBlock> ConvertToTextBlocks(
        RawStoryPage? rawPage, IReadOnlyDictionary<int, VideoWordMetadata>? words, string? bundlePath) =>
        rawPage?.Texts.ConvertAll(text => new VideoTextBlock(
            words?.GetValueOrDefault(text.WordId) is { } word
                ? ConvertWordMetadataToVideoWord(word, bundlePath)
                : new VideoWord(text.WordId, $"Word_{text.WordId}", MainAudio: null, SyncData: []),
            DataParsingUtils.StringToRect(text.BoundingBox))) ?? [];

    public static VideoWord? ConvertWordMetadataToVideoWord(VideoWordMetadata? metadata, string? bundlePath)
    {
        if (metadata is null)
        {
            log.Warning("VideoWordMetadata is null");
            return null;
        }

        var timings = metadata.SyncData.Select(timing =>
            new VideoSyncData(timing.Word, timing.StartTimeMs, timing.EndTimeMs, timing.IndexStart, timing.IndexEnd));
        var text = ReconstructTextFromSyncData(metadata.SyncData, metadata.Text);
        return new VideoWord(metadata.Id, text, LoadAudioAsset(metadata.AudioPath, bundlePath), [.. timings]);
    }

    /// <inheritdoc cref="PageConverter.TextAsNarrated"/>
    public static string ReconstructTextFromSyncData(IReadOnlyList<VideoSyncDataMetadata>? syncData, string? blockText) =>
        PageConverter.TextAsNarrated(
            [
                .. from timing in syncData ?? []
                select new SyncDataMetadata { Word = timing.Word, IndexStart = timing.IndexStart, IndexEnd = timing.IndexEnd },
            ],
            blockText);

    public static AudioClip? LoadAudioAsset(string? audioPath, string? bundlePath)
    {
        if (string.IsNullOrEmpty(audioPath)) return null;
        if (string.IsNullOrEmpty(bundlePath))
        {
            log.Warning($"Cannot load audio in runtime without bundle: {audioPath}");
            return null;
        }

        try
        {
            return AssetBundleHelper.Instance.LoadAudioClip(bundlePath, audioPath);
        }
        catch (Exception failure)
        {
            log.Error($"Failed to load audio {audioPath}: {failure.Message}");
            return null;
        }
    }
}
