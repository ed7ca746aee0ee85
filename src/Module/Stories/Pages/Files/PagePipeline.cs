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

    protected readonly TaggedLog log = new(tag);
    readonly AssetBundleHelper assetBundleHelper = AssetBundleHelper.Instance;
    readonly Dictionary<int, TRawPage> loadedPages = [];
    readonly Dictionary<int, TWord> wordMetadataCache = [];
    int? totalPageCount;

    /// <summary>Whether a bad value in a page file costs only that value, and not the page.</summary>
    protected virtual bool SkipsBadValues => false;

    /// <summary>The number by which callers ask for the first page. The files always count from 1.</summary>
    protected virtual int FirstPage => 1;

    protected string BundlePath => bundlePath;

    protected virtual PageLogWording Wording => PageLogWording.Usual;

    public async Task<int> GetPageCountAsync()
    {
        if (totalPageCount is { } known) return known;
        try
        {
            if (await assetBundleHelper.LoadBundleAsync(bundlePath) is not { } bundle)
            {
                log.Error($"{Wording.BundleFailed}: {bundlePath}");
                return 0;
            }

            var prefix = $"{storyId}_page_";
            totalPageCount = bundle.Names.Count(name =>
                name.Contains(prefix, StringComparison.OrdinalIgnoreCase) && name.EndsWith(".json", StringComparison.Ordinal));
            log.Info($"Found {totalPageCount} pages in bundle");
            return totalPageCount.Value;
        }
        catch (Exception failure)
        {
            log.Error($"{Wording.CountFailed}: {failure.Message}");
            return 0;
        }
    }

    /// <param name="pageNumber">Counted from <see cref="FirstPage"/>.</param>
    public async Task<TRawPage?> LoadPageAsync(int pageNumber)
    {
        if (loadedPages.TryGetValue(pageNumber, out var cached)) return cached;
        try
        {
            var fileNumber = pageNumber - FirstPage + 1;
            var name = $"{storyId}_page_{fileNumber}.json";
            if (await LoadPageFile(name) is not { Text: var json })
            {
                log.Error(Wording.PageMissing(name, fileNumber));
                await ListAssets(fileNumber);
                return null;
            }

            var preview = json.Length <= PreviewLength ? json : json[..PreviewLength] + "...";
            var file = fileNumber == pageNumber ? "" : $" (bundle file: {name})";
            log.Info($"JSON content preview for page {pageNumber}{file}: {preview}");
            if (ParsePage(json, pageNumber) is { } page) return loadedPages[pageNumber] = page;
            log.Error($"{Wording.NoRecord} {pageNumber}");
        }
        catch (Exception failure)
        {
            log.Error($"{Wording.PageFailed} {pageNumber}: {failure.Message}");
        }

        return null;
    }

    /// <summary>The words that could be read, by the ids that were asked for.</summary>
    public async Task<Dictionary<int, TWord>> LoadSpecificWordMetadataAsync(IReadOnlyList<int>? wordIds)
    {
        wordIds ??= [];
        var missing = wordIds.Where(id => !wordMetadataCache.ContainsKey(id)).ToList();
        if (missing.Count > 0) log.Info($"Loading {missing.Count} words: {string.Join(", ", missing)}");
        foreach (var id in missing is [] ? missing : await WordsToRead(missing)) await LoadWord(id);
        return wordIds.Distinct().Where(wordMetadataCache.ContainsKey).ToDictionary(id => id, id => wordMetadataCache[id]);
    }

    public virtual async Task<(TextAsset? Asset, string? Path)> FindWordJsonInBundleWithPath(int wordId)
    {
        try
        {
            var name = $"{wordId}.json";
            if (await LoadText(name) is not { } asset) return (null, null);
            log.Info($"Found word {wordId} at direct path");
            return (asset, name);
        }
        catch (Exception failure)
        {
            log.Error($"Error finding word {wordId}: {failure.Message}");
            return (null, null);
        }
    }

    public string GetFolderFromJsonPath(string? jsonPath)
    {
        if (string.IsNullOrEmpty(jsonPath)) return "";
        var slash = jsonPath.LastIndexOf('/');
        log.Info(slash < 0 ? "JSON at root level" : $"JSON folder path: {jsonPath[..slash]}");
        return jsonPath[..Math.Max(slash, 0)];
    }

    protected virtual Task<TextAsset?> LoadPageFile(string name) => LoadText(name);

    /// <summary>Those of the wanted words whose files are looked for.</summary>
    protected virtual Task<List<int>> WordsToRead(List<int> wordIds) => Task.FromResult(wordIds);

    /// <summary>The one of a word's recordings that is used.</summary>
    protected virtual RawAudio? NarrationOf(TRawWord raw) => raw.Audio.FirstOrDefault();

    /// <summary>Adds what only this kind of word has.</summary>
    protected virtual void Complete(TWord word, TRawWord raw, int id, string folder) { }

    protected static JsonSerializerSettings MainSettings() => new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        ConstructorHandling = ConstructorHandling.AllowNonPublicDefaultConstructor,
    };

    /// <summary>The files are small and the bundle is in memory: a worker thread would cost a frame for each.</summary>
    protected async Task<TextAsset?> LoadText(string name) =>
        await assetBundleHelper.LoadBundleAsync(bundlePath) is null
            ? null
            : assetBundleHelper.LoadAsset<TextAsset>(bundlePath, name);

    /// <summary>The matching paths in the bundle, in its own order.</summary>
    protected async Task<List<string>> Names(Func<string, bool> matches) =>
        [.. (await assetBundleHelper.LoadBundleAsync(bundlePath))?.Names.Where(matches) ?? []];

    TRawPage? ParsePage(string json, int pageNumber)
    {
        var settings = MainSettings();
        if (SkipsBadValues)
            settings.Error = (_, error) =>
            {
                log.Error($"JSON Error: {error.ErrorContext.Error.Message} at path: {error.ErrorContext.Path}");
                error.ErrorContext.Handled = true;
            };

        try
        {
            // A file that is cut short must fail as a whole: skipping errors would show half a page as if it were all.
            // And only a tree lets every bad value be stepped over: in a text the reader loses its place.
            return JToken.Parse(json).ToObject<TRawPage>(JsonSerializer.Create(settings));
        }
        catch (JsonException failure)
        {
            log.Error($"{Wording.ParseFailed}: {failure.Message}");
            log.Error($"JSON content: {json}");
        }

        try
        {
            var page = JsonConvert.DeserializeObject<TRawPage>(json);
            log.Info($"Fallback JSON parsing succeeded for page {pageNumber}");
            return page;
        }
        catch (JsonException failure)
        {
            log.Error($"Fallback JSON parsing also failed: {failure.Message}");
            return null;
        }
    }

    async Task ListAssets(int pageNumber)
    {
        try
        {
            if (await assetBundleHelper.LoadBundleAsync(bundlePath) is not { } bundle) return;
            log.Info($"Available assets in bundle: {string.Join(", ", bundle.Names)}");
            var similar = bundle.Names.Where(name => name.Contains($"{pageNumber}")).ToList();
            if (similar.Count > 0) log.Info($"Similar assets found: {string.Join(", ", similar)}");
        }
        catch (Exception failure)
        {
            log.Error($"Error listing bundle assets: {failure.Message}");
        }
    }

    async Task LoadWord(int id)
    {
        try
        {
            var (asset, path) = await FindWordJsonInBundleWithPath(id);
            if (asset is null)
            {
                log.Warning($"Could not find word {id} JSON in bundle");
                return;
            }

            log.Info($"Found word {id} JSON at: {path}");
            if (JsonConvert.DeserializeObject<TRawWord>(asset.Text, MainSettings()) is not { } raw) return;
            wordMetadataCache[id] = Describe(raw, id, GetFolderFromJsonPath(path));
            log.Info($"Successfully loaded word {id}: '{raw.Text}'");
        }
        catch (Exception failure)
        {
            log.Error($"Failed to load word {id}: {failure.Message}");
        }
    }

    TWord Describe(TRawWord raw, int id, string folder)
    {
        var word = new TWord { Id = raw.WordId, Text = raw.Text };
        if (NarrationOf(raw) is { } audio)
        {
            word.AudioPath = $"{folder}/{audio.Link}";
            log.Info($"Word {id} audio path: {word.AudioPath}");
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
            log.Info($"Word {id} icon path: {word.IconSpritePath}");
        }

        Complete(word, raw, id, folder);
        return word;
    }
}
