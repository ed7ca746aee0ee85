using Newtonsoft.Json;
using Pivran.Course;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>Reads the files of a video story's bundle. A failure is logged and gives nothing.</summary>
public sealed partial class VideoStoryDataPipeline(string bundlePath)
{
    const string Tag = "[VIDEO_PIPELINE]";
    const StringComparison AnyCase = StringComparison.OrdinalIgnoreCase;

    static readonly TaggedLog log = new(Tag);

    readonly AssetBundleHelper assetBundleHelper = AssetBundleHelper.Instance;
    RawVideoActivityConfig? activityConfig;

    /// <summary>Where in the bundle the configuration lies, by the text of "activity.json".</summary>
    public static string? FindVideoConfigPath(string? activityJson) =>
        VideoStoryBundleHelper.FindVideoConfigPath(activityJson, Tag);

    public static List<int> GetAllWordIds(RawStoryPage page) => [.. page.Texts.Select(text => text.WordId).Distinct()];

    public static string GetFolderFromJsonPath(string? jsonPath) => jsonPath?[..Math.Max(0, jsonPath.LastIndexOf('/'))] ?? "";

    public async Task<RawVideoActivityConfig?> LoadActivityConfigAsync() =>
        activityConfig ??= await Guarded("Error loading activity config", ReadActivityConfig);

    /// <param name="pageIndex">Counted from 0, though the files are counted from 1.</param>
    public Task<RawStoryPage?> LoadRawStoryPageAsync(int pageIndex) =>
        Guarded($"Error loading story page {pageIndex}", () => ReadPage(pageIndex));

    static JsonSerializerSettings IgnoringNulls() => new() { NullValueHandling = NullValueHandling.Ignore };

    static async Task<T?> Guarded<T>(string failureText, Func<Task<T?>> read) where T : class
    {
        try
        {
            return await read();
        }
        catch (Exception failure)
        {
            return Failed<T>($"{failureText}: {failure.Message}");
        }
    }

    static T? Failed<T>(string text) where T : class
    {
        log.Error(text);
        return null;
    }

    async Task<RawVideoActivityConfig?> ReadActivityConfig()
    {
        static RawVideoActivityConfig? Fail(string why) => Failed<RawVideoActivityConfig>(why);

        if (await LoadNames() is not { } names) return Fail("Cannot load bundle for activity config");
        if (names.FirstOrDefault(name => name.EndsWith("activity.json", AnyCase)) is not { } listName)
            return Fail("activity.json not found in bundle");

        log.Info($"Found activity.json: {listName}");
        if (LoadText(listName) is not { } list) return Fail("Failed to load activity.json");
        if (FindVideoConfigPath(list.Text) is not { } path)
            return Fail("Could not determine video config path from activity.json");

        log.Info($"Video config path: {path}");
        if (names.FirstOrDefault(name => name.Contains(path, AnyCase)) is not { } configName)
            return Fail($"Config file not found in bundle: {path}");

        log.Info($"Found config.json at: {configName}");
        if (LoadText(configName) is not { } file) return Fail($"Failed to load config asset from {configName}");

        log.Info($"Config asset loaded: {configName}");
        log.Info($"Activity config: {file.Text}");
        var config = JsonConvert.DeserializeObject<RawVideoActivityConfig>(file.Text);
        log.Info($"Activity option deserialized: {config?.Option}");
        return config;
    }

    async Task<RawStoryPage?> ReadPage(int pageIndex)
    {
        if (await LoadNames() is not { } names) return Failed<RawStoryPage>($"Cannot load bundle: {bundlePath}");

        var ending = $"_page_{pageIndex + 1}.json";
        if (LoadText(names.FirstOrDefault(name => name.Contains(ending, AnyCase))) is not { } file)
        {
            return Failed<RawStoryPage>(
                $"Could not find file: {ending} in bundle (pageIndex={pageIndex}, bundlePageNumber={pageIndex + 1})");
        }

        var settings = IgnoringNulls();
        settings.Error = (_, error) =>
        {
            log.Error($"JSON Error: {error.ErrorContext.Error.Message} at path: {error.ErrorContext.Path}");
            error.ErrorContext.Handled = true;
        };
        return JsonConvert.DeserializeObject<RawStoryPage>(file.Text, settings);
    }

    /// <summary>Opens the bundle, unless it is open, and lists it.</summary>
    async Task<IReadOnlyList<string>?> LoadNames() => (await assetBundleHelper.LoadBundleAsync(bundlePath))?.Names;

    /// <summary>The files are small and the bundle is in memory: a worker thread would cost a frame for each.</summary>
    TextAsset? LoadText(string? name) => name is null ? null : assetBundleHelper.LoadAsset<TextAsset>(bundlePath, name);
}
