using Newtonsoft.Json;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

/// <summary>Reads a frame-animated story's files from its bundle.</summary>
public sealed class AnimationStoryDataPipeline(string bundlePath, string storyId)
    : AnimatedPagePipeline<RawAnimationWord, AnimationWordMetadata>(bundlePath, storyId, "[ANIMATION_PIPELINE]")
{
    protected override PageLogWording Wording { get; } = new()
    {
        PageMissing = (name, number) => $"File {name} not found in bundle, for page index {number - 1} (page number {number})",
    };

    public async Task<AnimationStoryPageMetadata?> LoadPageMetadataAsync(int pageIndex)
    {
        if (await LoadPageAsync(pageIndex) is not { } page) return null;
        var words = await LoadSpecificWordMetadataAsync(PageConverter.GetAllWordIds(page));
        return AnimationStoryDataConverter.ConvertToMetadata(page, pageIndex, words);
    }

    protected override void ReportSkipped(string text) => log.Warning($"{text}: {BundlePath}");

    protected override void Complete(AnimationWordMetadata word, RawAnimationWord raw, int id, string folder)
    {
        if (raw.AudioEffect is [.., { } effect])
        {
            word.SoundEffectAudioPath = $"{folder}/{effect.Link}";
            log.Info($"Word {id} sound effect audio path: {word.SoundEffectAudioPath}");
        }

        if (raw.Animation is not [var clip, ..]) return;
        if (clip?.GetRelativeFlimoFileName() is { } name)
            word.AnimationAssetPath = $"{folder}/animation/{Path.ChangeExtension(name, SceneFile.Extension)}";
        else
            log.Warning($"Word {id} has animation entry but no usable file path");
    }
}

public sealed class RawAnimationWord : RawAnimatedWord
{
    /// <summary>Only the first is used.</summary>
    [JsonProperty("animation")] public List<RawAnimationAsset?> Animation { get; set; } = [];
}

public sealed class RawAnimationAsset
{
    [JsonProperty("file_path")] public string? FilePath { get; set; }
    [JsonProperty("file_path_relative")] public string? FilePathRelative { get; set; }

    public string? GetRelativeFlimoFileName() =>
        new[] { FilePathRelative, Path.GetFileName(FilePath) }.FirstOrDefault(name => !string.IsNullOrEmpty(name));
}
