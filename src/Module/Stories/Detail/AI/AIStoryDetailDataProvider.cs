using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Manager.Home.Story;

/// <summary>What the mascot plays and says before or after a story. Whatever the bundle lacks is none.</summary>
public sealed record MascotScene(TextAsset? ConfigJson = null, AnimationData? Animation = null, AudioClip? AudioClip = null)
{
    public bool IsWhole => this is { ConfigJson: not null, Animation: not null, AudioClip: not null };
}

/// <summary>Reads the mascot's two scenes from an AI story's bundle. A problem costs only the part that has it.</summary>
public sealed class AIStoryDetailDataProvider(string bundlePath)
{
    public const int INTRO_ACTIVITY_GAME_ID = 1000312, ENDGAME_ACTIVITY_GAME_ID = 1000313;

    const string ACTIVITY_JSON_PATH = "activity.json", CONFIG_JSON_FILENAME = "config.json";

    public string BundlePath => bundlePath;
    public MascotScene Intro { get; private set; } = new();
    public MascotScene Endgame { get; private set; } = new();

    static AssetBundleHelper Bundles => AssetBundleHelper.Instance;

    /// <summary>True if both scenes are whole.</summary>
    public async Task<bool> LoadActivitiesAsync(CancellationToken cancel = default)
    {
        if (Intro.IsWhole && Endgame.IsWhole) return true;
        try
        {
            if (await Bundles.LoadAssetAsync<TextAsset>(bundlePath, ACTIVITY_JSON_PATH) is not { Text: var json }) return false;
            var activities = JsonConvert.DeserializeObject<List<ActivityData>>(json) ?? [];
            Intro = await LoadScene(activities.Find(each => each?.game_id == INTRO_ACTIVITY_GAME_ID), cancel);
            Endgame = await LoadScene(activities.Find(each => each?.game_id == ENDGAME_ACTIVITY_GAME_ID), cancel);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Report($"Error loading activity data: {failure.Message}");
        }

        return Intro.IsWhole && Endgame.IsWhole;
    }

    public void UnloadBundle()
    {
        Bundles.UnloadBundle(bundlePath);
        Intro = Endgame = new();
    }

    /// <summary>Once cancelled it loads nothing, which would open the bundle again after its screen has gone.</summary>
    public Task<T?> LoadByPartialPath<T>(string? path, CancellationToken cancel) where T : class
    {
        cancel.ThrowIfCancellationRequested();
        return Bundles.LoadAssetByPartialPathAsync<T>(bundlePath, path);
    }

    static void Report(string problem) => Log.Error($"[AIStoryDetailDataProvider] {problem}");

    /// <summary>The first entry of the array at that path, or none.</summary>
    static JToken? FirstOf(JToken json, string path, string problem)
    {
        var first = (json.SelectToken(path) as JArray)?.FirstOrDefault();
        if (first is not JObject) Report(problem);
        return first as JObject;
    }

    async Task<MascotScene> LoadScene(ActivityData? activity, CancellationToken cancel)
    {
        if (activity is null) return new();
        var path = $"{Path.GetFileNameWithoutExtension(activity.file)}/{CONFIG_JSON_FILENAME}";
        if (await LoadByPartialPath<TextAsset>(path, cancel) is not { } config)
        {
            Report($"Failed to load config.json from path: {path}");
            return new();
        }

        var animation = await Follow<AnimationData>(config, Link.ToSkeleton, cancel);
        var audio = await Follow<AudioData>(config, Link.ToAudio, cancel);
        var clip = audio is null ? null : await LoadByPartialPath<AudioClip>(audio.link, cancel);
        if (audio is not null && clip is null) Report($"Failed to load AudioClip from path: {audio.link}");
        return new(config, animation, clip);
    }

    async Task<T?> Follow<T>(TextAsset config, Link link, CancellationToken cancel) where T : class
    {
        try
        {
            if (FirstOf(JToken.Parse(config.Text), link.List, $"Failed to find {link.ListName} in config.json") is not { } entry)
                return null;

            var name = $"{entry[link.IdKey]}.json";
            if (await LoadByPartialPath<TextAsset>(name, cancel) is { Text: var json })
                return FirstOf(JToken.Parse(json), link.Array, $"Failed to find {link.Array} array in {name}")?.ToObject<T>();
            Report($"Failed to load {name} from bundle");
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Report($"Error parsing {link.Subject} data: {failure.Message}");
        }

        return null;
    }

    /// <summary>The first entry of a list in the configuration names a file, and that file's array holds the record.</summary>
    sealed record Link(string List, string ListName, string IdKey, string Array, string Subject)
    {
        public static readonly Link ToSkeleton = new("anim.animations", "'animations'", "asset_id", "spine", "spine animation");
        public static readonly Link ToAudio = new("data", "'data' array", "question_data", "audio", "audio");
    }
}
