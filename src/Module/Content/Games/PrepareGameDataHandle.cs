/*
 * Unpacks an activity's zip and joins three sources into its words: the word list gives the type,
 * word.json the text and the wanted media ids, and each word's bundle the media themselves.
 * PrepareGameDataAsync must run first, because JsonConfig only reads from the folder that it has
 * unpacked. Both take the lock on that folder. Trouble with the activity's own files is thrown to
 * the caller, while a word that fails to load becomes null on its way up and is left out of the
 * result.
 */
using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Model.Game.Activity;
using Pivran.Model.Game.Play;
using Pivran.Model.Word;

namespace Pivran.Course;

/// <summary>
/// Turns a downloaded activity into the two halves of a <see cref="GameModel"/>: its words and its configuration.
/// </summary>
public sealed class PrepareGameDataHandle
{
    /// <summary>Unpacks the activity and loads its words by id. A word that cannot be loaded is logged and left out.</summary>
    /// <param name="activityPathUrl">The activity's path on the server; the other three are folders on the device.</param>
    /// <param name="onListed">Runs once the list of the words is known, before any of them is opened.</param>
    public async Task<Dictionary<int, GameWord>> PrepareGameDataAsync(
        string pathZipActivity, string pathExtracActivity, string wordBundleLocalPath, string activityPathUrl,
        Func<List<WordInfo>, Task>? onListed = null)
    {
        DebugPivran.Log(() => $"===== BẮT ĐẦU CHUẨN BỊ DỮ LIỆU CHO ACTIVITY: {activityPathUrl} =====");
        try
        {
            // Named with the zip's extension, so it is not the folder that the download unpacks into.
            var folder = ContentFiles.For(pathExtracActivity, activityPathUrl);
            // Held until the words are loaded, also while onListed runs, so a JsonConfig call for
            // the same activity waits and does not read a half-unpacked folder.
            using var fileLock = await FileLock.Acquire(folder);
            await ExtractActivityAsync(ContentFiles.For(pathZipActivity, activityPathUrl), folder);

            var listed = await ReadManifestAsync<List<WordInfo>>(
                Path.Combine(folder, StaticStorage.Activity.NAME_FILE_LIST_WORD));
            // A missing list, a JSON null and an empty list all end here with no words. onListed
            // is then not called, and word.json is not asked for.
            if (listed is not { Count: > 0 })
            {
                DebugPivran.LogWarning(() => "Manifest word rỗng hoặc không tồn tại. Không có dữ liệu để xử lý.");
                return [];
            }

            // Awaited before the first bundle is opened, so a caller can use it to get the words'
            // bundles into place. An exception from it ends the whole preparation.
            if (onListed is not null)
                await onListed(listed);
            var words = await CreateGameWordMapAsync(wordBundleLocalPath, folder, listed);
            DebugPivran.Log(() => $"===== HOÀN TẤT CHUẨN BỊ DỮ LIỆU. ĐÃ TẢI {words.Count} WORD(S). =====");
            return words;
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi nghiêm trọng trong {nameof(PrepareGameDataAsync)} cho activity {activityPathUrl}: "
                + $"{error.Message}\n{error.StackTrace}");
            // Logged here but passed on, so a caller can tell a failed activity from one without
            // words, which gives an empty dictionary.
            throw;
        }
    }

    /// <summary>The configuration of an activity that has been prepared, or null when it has none.</summary>
    public async Task<string?> JsonConfig(string pathExtracActivity, string activityPathUrl)
    {
        // Built from the same two values as in PrepareGameDataAsync, which must agree for both to
        // reach the same folder and lock.
        var folder = ContentFiles.For(pathExtracActivity, activityPathUrl);
        using var fileLock = await FileLock.Acquire(folder);
        var path = Path.Combine(folder, "config.json");
        // The text is returned as it stands, without being parsed.
        if (File.Exists(path))
            return File.ReadAllText(path);

        Log.Error($"Không tìm thấy file config tại đường dẫn: {path}");
        return null;
    }

    static Task ExtractActivityAsync(string zipPath, string folder)
    {
        DebugPivran.Log(() => $"Giải nén activity: {zipPath}");
        return ZipUtil.ExtractAsync(zipPath, folder);
    }

    /// <summary>
    /// Null means that the file is missing or holds a JSON null; malformed JSON throws. Reading and
    /// parsing both run on the worker.
    /// </summary>
    static async Task<T?> ReadManifestAsync<T>(string path) where T : class
    {
        if (File.Exists(path))
            return await Worker.Run(() => JsonConvert.DeserializeObject<T>(File.ReadAllText(path)));

        DebugPivran.LogWarning(() => $"Không tìm thấy file manifest tại: {path}");
        return null;
    }

    /// <summary>A word needs both lists: one tells its type, the other its text and media.</summary>
    static async Task<Dictionary<int, GameWord>> CreateGameWordMapAsync(string wordsFolder, string folder, List<WordInfo> listed)
    {
        var path = Path.Combine(folder, "word.json");
        // Checked here because ReadManifestAsync would only warn and give null. Once words are
        // listed, a missing word.json is an error, unlike a missing word list.
        if (!File.Exists(path))
            throw new FileNotFoundException("Không tìm thấy file word.json.", path);

        var container = await ReadManifestAsync<WordDataContainer>(path);
        // An id that occurs twice makes ToDictionary throw, here and for the types below, which
        // fails the whole activity and not just that word.
        var details = container?.Words?.ToDictionary(word => word.Id)
            ?? throw new InvalidDataException($"{path} has no list of words.");
        var types = listed.ToDictionary(word => word.ID, word => (TypeWord)word.Type);
        // Only ids in both lists are opened: with 4, 7 and 9 listed and 7, 9 and 12 in word.json,
        // 7 and 9 remain. Their loads are started together, without waiting for one another.
        var words = await Task.WhenAll(details.Values
            .Where(detail => types.ContainsKey(detail.Id))
            .Select(detail => ProcessSingleGameWordAsync(wordsFolder, detail, types[detail.Id])));
        // OfType passes over the nulls that stand for words that failed.
        return words.OfType<GameWord>().ToDictionary(word => word.WordID);
    }

    static async Task<GameWord?> ProcessSingleGameWordAsync(string wordsFolder, WordDetail detail, TypeWord type)
    {
        // The bundle is found by the word's id; the paths in WordInfo play no part here.
        var bundle = ContentFiles.WordBundle(wordsFolder, detail.Id);
        if (await LoadWordDataFromJsonAsync(bundle, detail.Id) is not { } word)
        {
            Log.Error($"Không thể tải dữ liệu cấu hình cho Word ID {detail.Id}. Bỏ qua word này.");
            return null;
        }

        try
        {
            // The three loads are started before any is awaited, so they overlap. WhenAll then
            // waits for all of them, even if one fails, and a failure in any one drops the whole
            // word.
            var images = LoadImagesFromBundleAsync(bundle, detail.ImageIds, word.ListImage);
            var audios = LoadAudiosFromBundleAsync(bundle, detail.AudioIds, word.ListAudio);
            var videos = LoadVideosFromBundleAsync(bundle, detail.VideoIds, word.ListVideo);
            await Task.WhenAll(images, audios, videos);
            // The text comes from word.json, with null turned into an empty string, while TextID
            // comes from the bundle's own JSON.
            return new GameWord(detail.Id, word.TextID, detail.Text ?? "", await images, await audios, await videos, type);
        }
        catch (Exception error)
        {
            Log.Error($"Lỗi khi xử lý Word ID {detail.Id}: {error.Message}\n{error.StackTrace}");
            return null;
        }
    }

    /// <summary>
    /// Gives null for whatever goes wrong, after logging the cause; ProcessSingleGameWordAsync then
    /// logs that the word is skipped. For word 12 the asset asked for is "12.json".
    /// </summary>
    static async Task<Word?> LoadWordDataFromJsonAsync(string bundle, int wordId)
    {
        var name = $"{wordId}.json";
        try
        {
            if (await AssetBundleHelper.Instance.LoadAssetAsync<TextAsset>(bundle, name) is { } file)
                return await Worker.Run(() => JsonConvert.DeserializeObject<Word>(file.Text));
            DebugPivran.LogError(() => $"Không thể tải được TextAsset '{name}' từ bundle '{bundle}'.");
        }
        catch (JsonException error)
        {
            DebugPivran.LogError(() => $"Lỗi deserialize JSON cho asset '{name}': {error.Message}");
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi không mong muốn khi tải word data '{name}': {error.Message}");
        }

        return null;
    }

    static Task<List<GameImage>> LoadImagesFromBundleAsync(string bundle, List<int>? ids, List<WordImageData>? images) =>
        LoadMedia(ids, images, image => image.ID, async image =>
            new GameImage(image.ID, await Load<Sprite>(bundle, image.FilePath), image.ImagesCategoriesID));

    static Task<List<GameAudio>> LoadAudiosFromBundleAsync(string bundle, List<int>? ids, List<WordAudioData>? audios) =>
        LoadMedia(ids, audios, audio => audio.ID, async audio => new GameAudio(
            audio.ID, await Load<AudioClip>(bundle, audio.FilePath),
            audio.Duration, audio.ListSyncData, audio.VoicesId, audio.VoicesTypeID, audio.Score));

    static Task<List<GameVideo>> LoadVideosFromBundleAsync(string bundle, List<int>? ids, List<WordVideoData>? videos) =>
        LoadMedia(ids, videos, video => video.ID, async video => new GameVideo(
            video.ID, await Load<VideoClip>(bundle, video.FilePath),
            video.Duration, video.Description, video.TagTitle, video.VideoCategoryID, video.Interactive));

    /// <summary>For each id in turn, every entry that has it.</summary>
    static async Task<List<TMedia>> LoadMedia<TEntry, TMedia>(
        List<int>? ids, List<TEntry>? entries, Func<TEntry, int> idOf, Func<TEntry, Task<TMedia>> load)
    {
        // Missing ids always throw, but missing entries only when at least one id is wanted: an
        // empty id list with null entries gives an empty result. The exception surfaces when the
        // task is awaited, and costs the word, not the activity.
        if (ids is null || ids.Count > 0 && entries is null)
            throw new InvalidDataException($"A list of {typeof(TEntry).Name} is missing.");

        var media = new List<TMedia>();
        // The order follows the ids, not the entries: ids 3, 1 with entries 1, 2, 3 give 3, then
        // 1. An id without an entry adds nothing. Loading one at a time keeps that order.
        foreach (var entry in ids.SelectMany(id => entries!.Where(entry => idOf(entry) == id)))
            media.Add(await load(entry));
        return media;
    }

    /// <summary>
    /// A null result goes into the picture, clip or video object as it is, and does not drop the
    /// word.
    /// </summary>
    static Task<T?> Load<T>(string bundle, string? name) where T : class =>
        AssetBundleHelper.Instance.LoadAssetAsync<T>(bundle, name);
}
