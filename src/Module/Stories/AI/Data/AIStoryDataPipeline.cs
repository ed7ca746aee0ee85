/*
 * Finds and reads the files of one story bundle, on top of a base class that handles pages and
 * words and calls the overrides here. CreateCombinedPageMapping pairs each page with its
 * activities; LoadStoryPageAsync and LoadActivityPageAsync then fetch the metadata of either,
 * through AIStoryDataConverter. The activity list and the converted activities are kept in this
 * object, while configurations are read on request. Story pages are counted from 0 and activity
 * pages from 1, so mind which one a method takes.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>A story page, with the activities that lie on it.</summary>
public sealed record CombinedPage(int PageIndex, List<RawActivity> OverlayActivities);

/// <summary>Reads an AI story's files from its bundle. They are found by parts of their names, in whatever folder.</summary>
public sealed class AIStoryDataPipeline(string bundlePath)
    : PagePipeline<RawStoryPage, RawAIWord, AIWordMetadata>(bundlePath, storyId: "", "[AI_PIPELINE]")
{
    /// <summary>
    /// Page numbers count from 1. A search that finds no activity is not stored, so it is repeated
    /// and logged again on the next request.
    /// </summary>
    readonly Dictionary<(int PageNumber, AIPageType Type), AIActivityPageMetadata> loadedActivityPages = [];
    /// <summary>
    /// Null until the first read. An empty list means that the read is done, and it is not tried
    /// again.
    /// </summary>
    List<RawActivity>? allActivities;

    protected override bool SkipsBadValues => true;

    protected override int FirstPage => 0;

    /// <summary>
    /// PageMissing gets a number counted from 1 and works back to the index: number 3 is logged as
    /// pageIndex=2.
    /// </summary>
    protected override PageLogWording Wording { get; } = new()
    {
        BundleFailed = "Cannot load bundle",
        CountFailed = "Error counting story pages",
        PageFailed = "Error loading story page",
        NoRecord = "Cannot parse JSON for page",
        PageMissing = (name, number) =>
            $"Could not find file: {name} in bundle (pageIndex={number - 1}, bundlePageNumber={number})",
    };

    /// <summary>
    /// A new type of activity must be added here too, or CreateCombinedPageMapping leaves it out.
    /// Through HasOverlay this also decides whether ActivityPoolManager destroys a view or keeps it
    /// for reuse.
    /// </summary>
    public static bool IsOverlayActivity(AIPageType type) =>
        type is AIPageType.MultipleChoice or AIPageType.Recording or AIPageType.SpecialInteraction;

    /// <summary>Without the two of the detail screen. A bad entry is left out.</summary>
    public async Task<List<RawActivity>> LoadAllActivitiesAsync()
    {
        // Callers share this one list, so they must not change it.
        if (allActivities is not null) return allActivities;
        try
        {
            if (await LoadText("activity") is { Text: var json })
                return allActivities = [.. JArray.Parse(json).Select(ReadActivity).OfType<RawActivity>().Where(IsInsideStory)];
            log.Warning("Could not find activity.json in bundle");
        }
        catch (Exception failure)
        {
            log.Error($"Error loading activities: {failure.Message}");
        }

        // Reached when the file is missing or is not a JSON array. Storing the empty list lets the
        // story go on without activities.
        return allActivities = [];

        RawActivity? ReadActivity(JToken entry)
        {
            // Caught entry by entry, so that one bad activity does not cost the whole list. Other
            // kinds of exception reach the outer catch, which gives the list up.
            try
            {
                return entry.ToObject<RawActivity>();
            }
            catch (Exception failure) when (failure is JsonException or OverflowException)
            {
                log.Error($"An activity is left out: {failure.Message}");
                return null;
            }
        }

        static bool IsInsideStory(RawActivity activity) => activity.GameId
            is not (Home.Story.AIStoryDetailDataProvider.INTRO_ACTIVITY_GAME_ID
            or Home.Story.AIStoryDetailDataProvider.ENDGAME_ACTIVITY_GAME_ID);
    }

    public Task<int> GetStoryPageCountAsync() => GetPageCountAsync();

    /// <summary>One entry for each page file. An activity on a page that the story lacks is never shown.</summary>
    public async Task<List<CombinedPage>> CreateCombinedPageMapping()
    {
        var storyPages = await GetStoryPageCountAsync();
        // Keyed by page number from 1, hence the index + 1 below. With 3 pages and activities on
        // pages 2 and 5, index 1 gets one activity and the other pages get empty lists, since a
        // lookup gives an empty sequence for an unknown key.
        var overlays = (await LoadAllActivitiesAsync()).Where(activity => IsOverlayActivity(TypeOf(activity)))
            .ToLookup(activity => activity.Page);
        return [.. Enumerable.Range(0, storyPages).Select(index => new CombinedPage(index, [.. overlays[index + 1]]))];
    }

    /// <param name="pageIndex">Counted from 0.</param>
    public async Task<AIStoryPageMetadata?> LoadStoryPageAsync(int pageIndex)
    {
        try
        {
            if (await LoadPageAsync(pageIndex) is not { } page) return null;
            var words = await LoadSpecificWordMetadataAsync(AIStoryDataConverter.GetAllWordIds(page));
            return AIStoryDataConverter.ConvertToMetadata(page, pageIndex, words);
        }
        catch (Exception failure)
        {
            log.Error($"Error loading story page {pageIndex}: {failure.Message}");
            return null;
        }
    }

    /// <summary>The first activity of that type on that page, which is counted from 1.</summary>
    public async Task<AIActivityPageMetadata?> LoadActivityPageAsync(int pageNumber, AIPageType type)
    {
        if (loadedActivityPages.TryGetValue((pageNumber, type), out var cached)) return cached;
        if ((await LoadAllActivitiesAsync()).Find(each => each.Page == pageNumber && TypeOf(each) == type) is not { } activity)
        {
            log.Error($"Could not find activity for page {pageNumber}, type {type}");
            return null;
        }

        // A configuration that cannot be read comes back as null and does not stop the load: the
        // page then has its type but no activity data, and is kept like any other.
        var config = await LoadActivityConfigAsync(activity.Id);
        return loadedActivityPages[(pageNumber, type)] =
            AIStoryDataConverter.ConvertActivityToMetadata(activity, config, pageNumber);
    }

    public async Task<RawActivityConfig?> LoadActivityConfigAsync(int activityId)
    {
        try
        {
            // A missing configuration is an error here, but only a warning where it is wanted for
            // the mascot's states.
            if (await FindConfig(activityId, report: log.Error) is not { Text: var json }) return null;
            log.Info($"Config asset: {json}");
            return JsonConvert.DeserializeObject<RawActivityConfig>(json, MainSettings());
        }
        catch (Exception failure)
        {
            log.Error($"Error loading activity config for {activityId}: {failure.Message}");
            return null;
        }
    }

    /// <summary>The mascot's states stand in the activity's configuration.</summary>
    public Task<TextAsset?> LoadActivityAnimationJsonAsync(int activityId) => FindConfig(activityId, report: log.Warning);

    /// <summary>Those that the story's and the activities' word lists name. None means that every id may be tried.</summary>
    public async Task<HashSet<int>?> GetValidWordIdsFromBundle()
    {
        HashSet<int> all = [];
        try
        {
            // A file without "words" is made to throw, so that it leaves by the same catch as
            // broken JSON.
            if (await LoadText("story/word.json") is { Text: var json })
                all.UnionWith(JObject.Parse(json)["words"]?.ToObject<List<int>>()
                    ?? throw new JsonException("There are no words."));
        }
        catch (JsonException failure)
        {
            // Going on would leave a set without the story's words, and WordsToRead would then
            // drop them; null switches that filter off.
            log.Error($"Error loading word IDs: {failure.Message}");
            return null;
        }

        foreach (var name in await Names(name => name.StartsWith("activity/") && name.EndsWith("/word.json")))
        {
            // Each file fails alone. Ids are added one at a time, so those read before a bad one
            // stay in the set.
            try
            {
                // Here the ids sit in objects under "word", while the story's list holds plain
                // numbers under "words".
                if (await LoadText(name) is { Text: var json })
                    all.UnionWith(JObject.Parse(json).SelectTokens("word[*].id").Select(id => (int)id));
            }
            catch (Exception failure)
            {
                log.Warning($"Failed to parse activity word file {name}: {failure.Message}");
            }
        }

        // An empty set would make WordsToRead reject every id.
        return all.Count > 0 ? all : null;
    }

    public override async Task<(TextAsset? Asset, string? Path)> FindWordJsonInBundleWithPath(int wordId)
    {
        var named = await Names(name => Path.GetFileName(name) == $"{wordId}.json");
        // For word 12, a 12.json under story/word/ or activity/word/ comes first, then one with
        // 12_ in its path, such as a folder 12_x. A 12.json anywhere else is not accepted.
        var path = named.Find(name => name.Contains("story/word/") || name.Contains("activity/word/"))
            ?? named.Find(name => name.Contains($"{wordId}_"));
        if (path is not null) return (await LoadText(path), path);
        log.Warning($"Could not find word {wordId} in bundle");
        return (null, null);
    }

    /// <summary>
    /// Takes the first path that contains the name, in the order in which Names gives them.
    /// </summary>
    protected override async Task<TextAsset?> LoadPageFile(string name) =>
        await Names(path => path.Contains(name)) is [var first, ..] ? await LoadText(first) : null;

    /// <summary>
    /// Keeps the order of the ids. The valid ones are gathered anew on each call.
    /// </summary>
    protected override async Task<List<int>> WordsToRead(List<int> wordIds) =>
        await GetValidWordIdsFromBundle() is { } valid ? wordIds.FindAll(valid.Contains) : wordIds;

    protected override RawAudio? NarrationOf(RawAIWord raw) => raw.Audio.FirstOrDefault();

    protected override void Complete(AIWordMetadata word, RawAIWord raw, int id, string folder)
    {
        word.NameDisplay = raw.NameDisplay;
        word.PathWord = raw.PathWord;
        // Must use the same audio entry as NarrationOf, or the duration would belong to another
        // clip. It is 0 without audio.
        word.Duration = raw.Audio.FirstOrDefault()?.Duration ?? 0;
    }

    /// <summary>
    /// Logs a warning on each call for an unknown game id, so one activity can be reported several
    /// times.
    /// </summary>
    static AIPageType TypeOf(RawActivity activity) => AIStoryDataConverter.GetPageTypeFromGameId(activity.GameId);

    async Task<TextAsset?> FindConfig(int activityId, Action<string> report)
    {
        // The dash closes the id, so that activity 4 does not match the folder of activity 42.
        if (await Names(name => name.Contains($"activity/{activityId}-") && name.EndsWith("/config.json")) is not [var path, ..])
        {
            report($"Could not find config.json for activity {activityId}. "
                + $"Searched pattern: activity/{activityId}-*/config.json");
            return null;
        }

        // Both failures go through report, which lets the caller choose how grave they are.
        var config = await LoadText(path);
        if (config is null) report($"Failed to load config asset from {path}");
        return config;
    }
}
