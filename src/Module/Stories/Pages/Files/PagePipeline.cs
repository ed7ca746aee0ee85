using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// Reads the page and word files of one story's bundle, each once. A failure is logged, gives nothing, and is tried again
/// at the next request.
/// </summary>
/// <param name="tag">What its lines in the log begin with.</param>
public abstract class PagePipeline<TRawPage, TRawWord, TWord>(string bundlePath, string storyId, string tag)
    where TRawPage : class where TRawWord : RawWord where TWord : WordMetadata, new()
{
    const int PreviewLength = 200;

    readonly AssetBundleHelper assetBundleHelper = AssetBundleHelper.Instance;
    readonly Dictionary<int, TRawPage> loadedPages = [];
    readonly Dictionary<int, TWord> wordMetadataCache = [];
    int? totalPageCount;

    /// <summary>Whether a bad value in a page file costs only that value, and not the page.</summary>
    protected virtual bool SkipsBadValues => false;

    public async Task<int> GetPageCountAsync()
    {
        if (totalPageCount is { } known) return known;
        try
        {
            if (await assetBundleHelper.LoadBundleAsync(bundlePath) is not { } bundle)
            {
                Error($"Không thể load bundle: {bundlePath}");
                return 0;
            }

            var prefix = $"{storyId}_page_";
            totalPageCount = bundle.Names.Count(name =>
                name.Contains(prefix, StringComparison.OrdinalIgnoreCase) && name.EndsWith(".json", StringComparison.Ordinal));
            Info($"Found {totalPageCount} pages in bundle");
            return totalPageCount.Value;
        }
        catch (Exception failure)
        {
            Error($"Lỗi khi đếm số trang: {failure.Message}");
            return 0;
        }
    }

    /// <param name="pageNumber">Counted from 1, as in the file's name.</param>
    public async Task<TRawPage?> LoadPageAsync(int pageNumber)
    {
        if (loadedPages.TryGetValue(pageNumber, out var cached)) return cached;
        try
        {
            var name = $"{storyId}_page_{pageNumber}.json";
            if (await LoadText(name) is not { Text: var json })
            {
                Error($"File {name} not found in bundle");
                await ListAssets(pageNumber);
                return null;
            }

            var preview = json.Length <= PreviewLength ? json : json[..PreviewLength] + "...";
            Info($"JSON content preview for page {pageNumber}: {preview}");
            if (ParsePage(json, pageNumber) is { } page) return loadedPages[pageNumber] = page;
            Error($"Không thể parse JSON cho trang {pageNumber}");
        }
        catch (Exception failure)
        {
            Error($"Lỗi khi load trang {pageNumber}: {failure.Message}");
        }

        return null;
    }

    /// <summary>The words that could be read, by the ids that were asked for.</summary>
    public async Task<Dictionary<int, TWord>> LoadSpecificWordMetadataAsync(IReadOnlyList<int>? wordIds)
    {
        wordIds ??= [];
        var missing = wordIds.Where(id => !wordMetadataCache.ContainsKey(id)).ToList();
        if (missing.Count > 0) Info($"Loading {missing.Count} words: {string.Join(", ", missing)}");
        foreach (var id in missing) await LoadWord(id);
        return wordIds.Distinct().Where(wordMetadataCache.ContainsKey).ToDictionary(id => id, id => wordMetadataCache[id]);
    }

    public async Task<(TextAsset? Asset, string? Path)> FindWordJsonInBundleWithPath(int wordId)
    {
        try
        {
            var name = $"{wordId}.json";
            if (await LoadText(name) is not { } asset) return (null, null);
            Info($"Found word {wordId} at direct path");
            return (asset, name);
        }
        catch (Exception failure)
        {
            Error($"Error finding word {wordId}: {failure.Message}");
            return (null, null);
        }
    }

    public string GetFolderFromJsonPath(string? jsonPath)
    {
        if (string.IsNullOrEmpty(jsonPath)) return "";
        var slash = jsonPath.LastIndexOf('/');
        Info(slash < 0 ? "JSON at root level" : $"JSON folder path: {jsonPath[..slash]}");
        return jsonPath[..Math.Max(slash, 0)];
    }

    static JsonSerializerSettings MainSettings() => new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        ConstructorHandling = ConstructorHandling.AllowNonPublicDefaultConstructor,
    };

    /// <summary>The files are small and the bundle is in memory: a worker thread would cost a frame for each.</summary>
    async Task<TextAsset?> LoadText(string name) =>
        await assetBundleHelper.LoadBundleAsync(bundlePath) is null
            ? null
            : assetBundleHelper.LoadAsset<TextAsset>(bundlePath, name);

    TRawPage? ParsePage(string json, int pageNumber)
    {
        var settings = MainSettings();
        if (SkipsBadValues)
            settings.Error = (_, error) =>
            {
                Error($"JSON Error: {error.ErrorContext.Error.Message} at path: {error.ErrorContext.Path}");
                error.ErrorContext.Handled = true;
            };

        try
        {
            // A file that is cut short must fail as a whole: skipping errors would show half a page as if it were all.
            JToken.Parse(json);
            return JsonConvert.DeserializeObject<TRawPage>(json, settings);
        }
        catch (JsonException failure)
        {
            Error($"JSON parsing failed: {failure.Message}");
            Error($"JSON content: {json}");
        }

        try
        {
            var page = JsonConvert.DeserializeObject<TRawPage>(json);
            Info($"Fallback JSON parsing succeeded for page {pageNumber}");
            return page;
        }
        catch (JsonException failure)
        {
            Error($"Fallback JSON parsing also failed: {failure.Message}");
            return null;
        }
    }

    async Task ListAssets(int pageNumber)
    {
        try
        {
            if (await assetBundleHelper.LoadBundleAsync(bundlePath) is not { } bundle) return;
            Info($"Available assets in bundle: {string.Join(", ", bundle.Names)}");
            var similar = bundle.Names.Where(name => name.Contains($"{pageNumber}")).ToList();
            if (similar.Count > 0) Info($"Similar assets found: {string.Join(", ", similar)}");
        }
        catch (Exception failure)
        {
            Error($"Error listing bundle assets: {failure.Message}");
        }
    }

    async Task LoadWord(int id)
    {
        try
        {
            var (asset, path) = await FindWordJsonInBundleWithPath(id);
            if (asset is null)
            {
                DebugPivran.LogWarning(() => $"{tag} Could not find word {id} JSON in bundle");
                return;
            }

            Info($"Found word {id} JSON at: {path}");
            if (JsonConvert.DeserializeObject<TRawWord>(asset.Text, MainSettings()) is not { } raw) return;
            wordMetadataCache[id] = Describe(raw, id, GetFolderFromJsonPath(path));
            Info($"Successfully loaded word {id}: '{raw.Text}'");
        }
        catch (Exception failure)
        {
            Error($"Failed to load word {id}: {failure.Message}");
        }
    }

    TWord Describe(TRawWord raw, int id, string folder)
    {
        var word = new TWord { Id = raw.WordId, Text = raw.Text };
        if (raw.Audio is [var audio, ..])
        {
            word.AudioPath = $"{folder}/{audio.Link}";
            Info($"Word {id} audio path: {word.AudioPath}");
            word.SyncData = audio.SyncData.ConvertAll(timing => new SyncDataMetadata
            {
                Word = timing.Word,
                StartTimeMs = timing.StartTimeMs,
                EndTimeMs = timing.EndTimeMs,
                IndexStart = timing.IndexStart,
                IndexEnd = timing.IndexEnd,
            });
        }

        if (raw.ImageLinks is [{ Link: { Length: > 0 } link }, ..])
        {
            word.IconSpritePath = $"{folder}/{link}";
            Info($"Word {id} icon path: {word.IconSpritePath}");
        }

        return word;
    }

    void Info(string text) => DebugPivran.Log(() => $"{tag} {text}");

    void Error(string text) => DebugPivran.LogError(() => $"{tag} {text}");
}
