using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

// Word files hold the sentences, and also the preview pictures and the music.
public sealed partial class VideoStoryDataPipeline
{
    const string StoryWordList = "story/word.json";

    readonly Dictionary<int, VideoWordMetadata> wordMetadataCache = [];

    public Task<AudioClip?> LoadBackgroundMusicAsync(int wordId) => Guarded("Error loading background music", async () =>
    {
        if (wordId < 1)
        {
            log.Warning("Invalid background music word ID");
            return null;
        }

        if (await FindWordJsonInBundle(wordId) is not { } file)
        {
            log.Warning($"Could not find word JSON for background music {wordId}");
            return null;
        }

        return file.Read<RawVideoWord>() is { Audio: [var audio, ..] } ? await LoadAudioAsset(file.PathOf(audio.Link)) : null;
    });

    public Task<Sprite?> LoadPreviewSpriteAsync(int wordId) => Guarded("Error loading preview sprite", async () =>
        wordId >= 1 && await FindWordJsonInBundle(wordId) is { } file && file.Read<RawVideoWord>() is { Image: [var image, ..] }
            ? await LoadSpriteAsset(file.PathOf(image.Link))
            : null);

    /// <summary>The words that could be read, by the ids that were asked for.</summary>
    public async Task<Dictionary<int, VideoWordMetadata>> LoadSpecificWordMetadataAsync(IReadOnlyList<int>? wordIds)
    {
        var wanted = wordIds?.Distinct().ToList() ?? [];
        var missing = wanted.FindAll(id => !wordMetadataCache.ContainsKey(id));
        var listed = missing.Count > 0 ? await GetValidWordIdsFromBundle() : null;
        foreach (var id in missing.Where(id => listed is null || listed.Contains(id)))
        {
            if (await Guarded($"Failed to load word {id}", () => ReadWord(id)) is { } word) wordMetadataCache[id] = word;
        }

        return wanted.Where(wordMetadataCache.ContainsKey).ToDictionary(id => id, id => wordMetadataCache[id]);
    }

    /// <summary>What the bundle's word lists name; none if they name nothing, and then every word is looked for.</summary>
    public Task<List<int>?> GetValidWordIdsFromBundle() => Guarded("Error loading word IDs", async () =>
    {
        var names = await LoadNames() ?? [];
        List<int> ids = [];
        if (names.Contains(StoryWordList) && LoadText(StoryWordList) is { } list)
            ids.AddRange(JObject.Parse(list.Text)["words"]?.Values<int>() ?? throw new JsonException("It lists no words."));

        foreach (var name in names.Where(name => name.StartsWith("activity/", AnyCase) && name.EndsWith("/word.json", AnyCase)))
            ids.AddRange([.. ReadActivityWordList(name).Except(ids)]);
        return ids.Count > 0 ? ids : null;
    });

    Task<WordFile?> FindWordJsonInBundle(int wordId) => Guarded($"Error finding word {wordId}", async () =>
    {
        if (await LoadNames() is not { } names) return null;

        string? In(string folder) =>
            names.FirstOrDefault(name => name.Contains(folder, AnyCase) && Path.GetFileName(name) == $"{wordId}.json");

        if ((In("story/word/") ?? In("activity/word/")) is { } found)
            return LoadText(found) is { } asset ? new WordFile(asset, found) : null;
        log.Warning($"Could not find word {wordId} in bundle (searched story/word/ and activity/word/)");
        return null;
    });

    Task<Sprite?> LoadSpriteAsset(string name) =>
        Guarded($"Failed to load sprite {name}", () => assetBundleHelper.LoadAssetAsync<Sprite>(bundlePath, name));

    Task<AudioClip?> LoadAudioAsset(string name) =>
        Guarded($"Failed to load audio {name}", () => assetBundleHelper.LoadAssetAsync<AudioClip>(bundlePath, name));

    List<int> ReadActivityWordList(string name)
    {
        try
        {
            var words = LoadText(name) is { } list ? JObject.Parse(list.Text)["word"] : null;
            return [.. words?.Select(word => (int?)word["id"]).OfType<int>() ?? []];
        }
        catch (Exception failure)
        {
            log.Warning($"Failed to parse activity word file {name}: {failure.Message}");
            return [];
        }
    }

    async Task<VideoWordMetadata?> ReadWord(int id)
    {
        if (await FindWordJsonInBundle(id) is not { } file)
        {
            log.Warning($"Could not find word {id} JSON in bundle");
            return null;
        }

        if (file.Read<RawWord>() is not { } raw) return null;
        if (raw.Audio is not [var audio, ..]) return new VideoWordMetadata(raw.WordId, raw.Text, AudioPath: "", SyncData: []);

        var timings = audio.SyncData.ConvertAll(timing =>
            new VideoSyncDataMetadata(timing.Word, timing.StartTimeMs, timing.EndTimeMs, timing.IndexStart, timing.IndexEnd));
        return new VideoWordMetadata(raw.WordId, raw.Text, file.PathOf(audio.Link), timings);
    }

    sealed record WordFile(TextAsset Asset, string Name)
    {
        public T? Read<T>() => JsonConvert.DeserializeObject<T>(Asset.Text, IgnoringNulls());

        public string PathOf(string? link) => $"{GetFolderFromJsonPath(Name)}/{link}";
    }
}
