using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Manager.Story.Shared;

/// <summary>The word file of an animated story. Of its recordings the last one counts.</summary>
public abstract class RawAnimatedWord : RawWord
{
    [JsonProperty("audio_effect")] public List<RawAudio?> AudioEffect { get; set; } = [];
}

/// <summary>Reads an animated story's files. Pages count from 0, and only the words that "word.json" lists are read.</summary>
public abstract class AnimatedPagePipeline<TRawWord, TWord>(string bundlePath, string storyId, string tag)
    : PagePipeline<RawStoryPage, TRawWord, TWord>(bundlePath, storyId, tag)
    where TRawWord : RawAnimatedWord where TWord : WordMetadata, new()
{
    protected override bool SkipsBadValues => true;

    protected override int FirstPage => 0;

    /// <summary>None if the list is missing or unreadable; every word is then tried.</summary>
    public async Task<List<int>?> GetValidWordIdsFromBundle()
    {
        try
        {
            if (await LoadText("word.json") is not { } list)
            {
                ReportSkipped("word.json not found in bundle");
                return null;
            }

            var ids = JObject.Parse(list.Text)["words"]?.ToObject<List<int>>()
                ?? throw new InvalidDataException("It has no \"words\".");
            log.Info($"Found {ids.Count} valid word IDs in word.json");
            return ids;
        }
        catch (Exception failure)
        {
            log.Error($"Error loading word.json: {failure.Message}");
            return null;
        }
    }

    protected override async Task<List<int>> WordsToRead(List<int> wordIds)
    {
        if (await GetValidWordIdsFromBundle() is not { } listed) return wordIds;
        foreach (var id in wordIds.Except(listed)) ReportSkipped($"Word {id} is not listed in word.json");
        return wordIds.FindAll(listed.Contains);
    }

    /// <summary>The list of words is missing, or lacks a word.</summary>
    protected virtual void ReportSkipped(string text) { }

    protected override RawAudio? NarrationOf(TRawWord raw) => raw.Audio.LastOrDefault();
}
