using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Model.Game.Activity;

namespace Pivran.Course;

/// <summary>The two steps that lessons and stories take for each game activity. Progress is in percent.</summary>
public static class CourseShareDownloadManager
{
    /// <summary>Fetches the zip unless a sound one is there, and unpacks it afresh.</summary>
    /// <returns>The activity's folder, which is named like the zip without its extension.</returns>
    public static async Task<string> DownloadAndExtractActivityAsync(
        string activityPathUrl, string pathZipRoot, string pathExtraRoot, bool isPriority, IProgress<float>? progress,
        CancellationToken ct)
    {
        var zipPath = ContentFiles.For(pathZipRoot, activityPathUrl);
        var folder = ContentFiles.Named(pathExtraRoot, Path.GetFileNameWithoutExtension(zipPath));

        using var fileLock = await FileLock.Acquire(zipPath, folder);
        if (File.Exists(zipPath) && await ContentFiles.DiscardDamaged(zipPath) is [])
            progress?.Report(100);
        else
            await ContentFiles.Fetch(
                CourseInstallConfig.DownloadActivityBaseURL + activityPathUrl, zipPath, isPriority, progress);

        ct.ThrowIfCancellationRequested();
        try
        {
            await ContentFiles.Unpack(zipPath, folder, ct);
            return folder;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // A damaged zip would fail for ever. A sound one that met a full disk stays: other lessons play from it.
            await ContentFiles.DiscardDamaged(zipPath);
            throw;
        }
    }

    /// <summary>Fetches, as one list, those word bundles of an unpacked activity that are missing, damaged or outdated.</summary>
    public static async Task DownloadWordsForActivityAsync(
        string extractFolderPath, string wordsPath, bool isPriority, IProgress<float>? progress, CancellationToken ct)
    {
        var words = await ReadWordList(extractFolderPath, ct);
        await DropThoseOnDevice();

        // Another download may be fetching some of them at this moment.
        using var fileLock = await FileLock.Acquire(words.Select(BundleOf));
        await DropThoseOnDevice();
        if (words.Count == 0)
        {
            progress?.Report(100);
            return;
        }

        // A game can still be played with an outdated bundle, so that stays until its successor has arrived.
        var renewed = words.FindAll(word => File.Exists(BundleOf(word)));
        WordSources.Add(wordsPath, words.Except(renewed));
        var bundles = words
            .Select(word => (CourseInstallConfig.DownloadWordBaseURL + word.PathBundle,
                Path: renewed.Contains(word) ? SuccessorOf(word) : BundleOf(word)))
            .ToList();
        try
        {
            await DownloadHelper.Instance.DownloadListAsync(bundles, isPriority, progress);
            await ContentFiles.RequireIntact(bundles.Select(bundle => bundle.Path));
        }
        finally
        {
            await Worker.Run(() => renewed.RemoveAll(word => !TryRenew(word)), CancellationToken.None);
            WordSources.Add(wordsPath, renewed);
        }

        string BundleOf(WordInfo word) => ContentFiles.WordBundle(wordsPath, word.ID);

        string SuccessorOf(WordInfo word) => BundleOf(word) + ".new";

        bool TryRenew(WordInfo word)
        {
            var hasArrived = AssetContainer.IsIntact(SuccessorOf(word));
            if (hasArrived)
                Files.Move(SuccessorOf(word), BundleOf(word));
            else
                Files.Delete(SuccessorOf(word));
            return hasArrived;
        }

        Task DropThoseOnDevice() => Worker.Run(() => words.RemoveAll(AreOnDevice(wordsPath)), ct);
    }

    /// <summary>Whether both steps have nothing left to fetch. It reads every file: not for the main thread.</summary>
    internal static bool IsOnDevice(string activityPathUrl, ActivityFolders folders)
    {
        var zipPath = ContentFiles.For(folders.Zips, activityPathUrl);
        var folder = ContentFiles.Named(folders.Extracts, Path.GetFileNameWithoutExtension(zipPath));
        return AssetContainer.IsIntact(zipPath) && Directory.Exists(folder)
            && WordsIn(folder).TrueForAll(AreOnDevice(folders.Words));
    }

    /// <summary>True for a word whose bundle is sound and of the version that the activity asks for.</summary>
    static Predicate<WordInfo> AreOnDevice(string wordsPath)
    {
        var sources = WordSources.Read(wordsPath);
        return word => sources.GetValueOrDefault(word.ID, word.PathBundle) == word.PathBundle
            && AssetContainer.IsIntact(ContentFiles.WordBundle(wordsPath, word.ID));
    }

    static async Task<List<WordInfo>> ReadWordList(string folder, CancellationToken ct)
    {
        // While the folder is being swapped, the activity would seem to have no words.
        using var fileLock = await FileLock.Acquire(folder);
        return await Worker.Run(() => WordsIn(folder), ct);
    }

    /// <summary>Those that the unpacked activity lists with a bundle.</summary>
    static List<WordInfo> WordsIn(string folder)
    {
        var path = Path.Combine(folder, StaticStorage.Activity.NAME_FILE_LIST_WORD);
        var listed = File.Exists(path) ? JsonConvert.DeserializeObject<List<WordInfo?>>(File.ReadAllText(path)) : null;
        return [.. (listed ?? []).OfType<WordInfo>()
            .Where(word => !string.IsNullOrEmpty(word.PathBundle)).DistinctBy(word => word.ID)];
    }
}
