/*
 * Reads a page's file, then the files of just the words that the page names, and has the converter
 * make metadata of both. The shared base does the reading, and Complete adds to a word the paths
 * of its skeleton and effects. An empty path means that the word's file named none.
 */
using Newtonsoft.Json;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

/// <summary>Reads a skeletal story's files from its bundle.</summary>
public sealed class AnimationSpineStoryDataPipeline(string bundlePath, string storyId)
    : AnimatedPagePipeline<RawSpineWord, AnimationSpineWordMetadata>(bundlePath, storyId, "[ANIMATION_SPINE_PIPELINE]")
{
    internal static readonly PageLogWording SpineWording = new()
    {
        BundleFailed = "Failed to load bundle",
        CountFailed = "Error getting page count",
        PageFailed = "Error loading page",
        ParseFailed = "JSON parse failed",
        NotInitialized = "Not initialized",
        ConversionFailed = "Failed to convert page",
        Loaded = "Loaded",
        PageMissing = (name, _) => $"Asset not found: {name}",
    };

    protected override PageLogWording Wording => SpineWording;

    /// <summary>
    /// The index counts from zero. If the page cannot be read the result is null, and no words are
    /// looked up.
    /// </summary>
    public async Task<AnimationSpineStoryPageMetadata?> LoadPageMetadataAsync(int pageIndex)
    {
        if (await LoadPageAsync(pageIndex) is not { } page) return null;
        var words = await LoadSpecificWordMetadataAsync(PageConverter.GetAllWordIds(page));
        return AnimationSpineStoryDataConverter.ConvertToMetadata(page, pageIndex, words);
    }

    protected override void Complete(AnimationSpineWordMetadata word, RawSpineWord raw, int id, string folder)
    {
        // The link 7.mp3 in the folder words/5 gives words/5/7.mp3. A missing link gives an empty
        // path, without the folder.
        string PathOf(string? link) => string.IsNullOrEmpty(link) ? "" : $"{folder}/{link}";

        // An effect without a link keeps its entry, so the count logged below includes it.
        word.SfxAudioPaths = raw.AudioEffect.ConvertAll(effect => PathOf(effect?.Link));
        if (word.SfxAudioPaths.Count > 0) log.Info($"Word {raw.WordId} sfx (audio_effect): {word.SfxAudioPaths.Count} clips");
        // A null or empty list ends here and leaves SkeletonAssetPath as it was, empty by default.
        if (raw.Spine is not [var skeleton, ..]) return;
        word.SkeletonAssetPath = PathOf(skeleton?.AssetPath);
        log.Info($"Word {id} spine: {word.SkeletonAssetPath}");
    }
}

public sealed class RawSpineWord : RawAnimatedWord
{
    /// <summary>Only the first is used.</summary>
    [JsonProperty("spine")] public List<RawSpine?> Spine { get; set; } = [];
}

public sealed class RawSpine
{
    [JsonProperty("link_asset")] public string? AssetPath { get; set; }
}
