using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Manager.Home.Story;

/// <summary>
/// Reads from an AI story's bundle what the mascot plays and says before the story and after it. A problem is logged and costs
/// only the part that has it.
/// </summary>
public sealed class AIStoryDetailDataProvider(string bundlePath)
{
    public const int INTRO_ACTIVITY_GAME_ID = 1000312, ENDGAME_ACTIVITY_GAME_ID = 1000313;

    const string ACTIVITY_JSON_PATH = "activity.json", CONFIG_JSON_FILENAME = "config.json";

    static readonly TaggedLog log = new("[AIStoryDetailDataProvider]");

    Scene intro = new(), endgame = new();
    bool isLoaded;

    public string BundlePath => bundlePath;

    static AssetBundleHelper Bundles => AssetBundleHelper.Instance;

    // Each loads the bundle's scenes if that has not been done, and gives none for what they lack.
    public Task<TextAsset?> GetIntroConfigJsonAsync(CancellationToken cancel) => Get(() => intro.ConfigJson, cancel);

    public Task<TextAsset?> GetEndgameConfigJsonAsync(CancellationToken cancel) => Get(() => endgame.ConfigJson, cancel);

    public Task<AnimationData?> GetIntroAnimationDataAsync(CancellationToken cancel) => Get(() => intro.AnimationData, cancel);

    public Task<AnimationData?> GetEndgameAnimationDataAsync(CancellationToken cancel) =>
        Get(() => endgame.AnimationData, cancel);

    public Task<AudioClip?> GetIntroAudioClipAsync(CancellationToken cancel) => Get(() => intro.AudioClip, cancel);

    public Task<AudioClip?> GetEndgameAudioClipAsync(CancellationToken cancel) => Get(() => endgame.AudioClip, cancel);

    /// <summary>True if nothing is missing.</summary>
    public async Task<bool> LoadActivitiesAsync(CancellationToken cancel)
    {
        if (intro.IsWhole && endgame.IsWhole) return true;
        var activities = await Guarded("Error loading activity data", async () =>
            await Bundles.LoadAssetAsync<TextAsset>(bundlePath, ACTIVITY_JSON_PATH) is { Text: var json }
                ? JsonConvert.DeserializeObject<List<ActivityData?>>(json)
                : null);
        intro = await LoadScene(activities?.Find(each => each?.game_id == INTRO_ACTIVITY_GAME_ID), cancel);
        endgame = await LoadScene(activities?.Find(each => each?.game_id == ENDGAME_ACTIVITY_GAME_ID), cancel);
        isLoaded = true;
        return intro.IsWhole && endgame.IsWhole;
    }

    public void UnloadBundle()
    {
        Bundles.UnloadBundle(bundlePath);
        intro = endgame = new();
        isLoaded = false;
    }

    /// <summary>Once cancelled it loads nothing, which would open the bundle again after its screen has gone.</summary>
    public Task<T?> LoadByPartialPath<T>(string? path, CancellationToken cancel) where T : class
    {
        cancel.ThrowIfCancellationRequested();
        return Bundles.LoadAssetByPartialPathAsync<T>(bundlePath, path);
    }

    static async Task<T?> Guarded<T>(string failureText, Func<Task<T?>> load, bool tellsWhere = false) where T : class
    {
        try
        {
            return await load();
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            return Fail<T>($"{failureText}: {failure.Message}{(tellsWhere ? $"\n{failure.StackTrace}" : "")}");
        }
    }

    static T? Fail<T>(string problem) where T : class
    {
        log.Error(problem);
        return null;
    }

    async Task<T?> Get<T>(Func<T?> part, CancellationToken cancel)
    {
        if (!isLoaded) await LoadActivitiesAsync(cancel);
        return part();
    }

    async Task<Scene> LoadScene(ActivityData? activity, CancellationToken cancel)
    {
        if (activity is null) return new();

        var path = $"{Path.GetFileNameWithoutExtension(activity.file)}/{CONFIG_JSON_FILENAME}";
        var config = await Guarded("Error loading config.json", () => LoadByPartialPath<TextAsset>(path, cancel));
        if (config is null)
        {
            Fail<Scene>($"Failed to load config.json from path: {path}");
            return new();
        }

        var animation = await Guarded("Error extracting asset_id and loading spine animation data",
            () => LoadAnimationData(JObject.Parse(config.Text), cancel), tellsWhere: true);
        var audio = await Guarded("Error extracting question_data and loading audio data",
            () => LoadAudio(JObject.Parse(config.Text), cancel), tellsWhere: true);
        return new(config, animation, audio);
    }

    async Task<AnimationData?> LoadAnimationData(JObject config, CancellationToken cancel)
    {
        if (config["anim"] is not JObject animation) return Fail<AnimationData>("Failed to find 'anim' in config.json");
        if (animation["animations"] is not JArray { First: { } first })
            return Fail<AnimationData>("Failed to find 'animations' in config.json");
        return await LoadRecord<AnimationData>((int?)first["asset_id"], "spine", "spine animation", cancel);
    }

    async Task<AudioClip?> LoadAudio(JObject config, CancellationToken cancel)
    {
        if (config["data"] is not JArray { First: { } first })
            return Fail<AudioClip>("Failed to find 'data' array in config.json");
        if (first is not JObject) return Fail<AudioClip>("No data item found in config.json");
        if (await LoadRecord<AudioData>((int?)first["question_data"], "audio", "audio", cancel) is not { link: var link })
            return null;
        return await LoadByPartialPath<AudioClip>(link, cancel) ?? Fail<AudioClip>($"Failed to load AudioClip from path: {link}");
    }

    /// <summary>The first entry of an array in the file of that id.</summary>
    async Task<T?> LoadRecord<T>(int? id, string array, string subject, CancellationToken cancel) where T : class
    {
        var name = $"{id}.json";
        if (await LoadByPartialPath<TextAsset>(name, cancel) is not { Text: var json })
            return Fail<T>($"Failed to load {name} from bundle");

        try
        {
            if (JObject.Parse(json)[array] is not JArray { First: { } first })
                return Fail<T>($"Failed to find {array} array in {name}");
            return first is JObject ? first.ToObject<T>() : Fail<T>($"No {array} data found in {name}");
        }
        catch (JsonException failure)
        {
            return Fail<T>($"Error parsing {subject} data: {failure.Message}");
        }
    }

    sealed record Scene(TextAsset? ConfigJson = null, AnimationData? AnimationData = null, AudioClip? AudioClip = null)
    {
        public bool IsWhole => this is { ConfigJson: not null, AnimationData: not null, AudioClip: not null };
    }
}
