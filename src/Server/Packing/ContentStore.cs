using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>
/// Puts files into the media folder under names that hold the hash of their inputs. So a file that is there need not be
/// made again, and a device, which never asks twice for one name, cannot keep a stale copy.
/// </summary>
sealed class ContentStore(string media)
{
    readonly ConcurrentDictionary<string, bool> wanted = [];
    int made;

    /// <summary>How many files had to be made.</summary>
    public int Made => made;

    /// <returns>The file's name in that folder.</returns>
    public string Put(string folder, OutputFile file)
    {
        var hash = Fingerprint.Of([CodeVersion.Packing, .. file.Inputs]);
        var name = file.Name.Insert(file.Name.LastIndexOf('.'), $"-{hash.Text}");
        var path = Path.GetFullPath(Path.Combine(media, folder, name));
        if (wanted.TryAdd(path, true) && !File.Exists(path))
        {
            Files.Write(path, file.Make());
            Interlocked.Increment(ref made);
        }
        return name;
    }

    /// <inheritdoc cref="Put"/>
    /// <param name="derived">Further files that follow from the same inputs. It is asked only if the bundle is made.</param>
    public string PutBundle(
        string folder, string name, IEnumerable<OutputFile> files, Func<IEnumerable<OutputFile>>? derived = null) =>
        Put(folder, new(name, [.. OutputFile.InputsOf(files)],
            () => AssetContainer.Pack(name, Mistakes.InAll(files.Concat(derived?.Invoke() ?? []), file => (file.Name, file.Make())))));

    public string PathOf(string file) => Path.Combine(media, file);

    public long SizeOf(string path) => Files.SizeOf(PathOf(path));

    public static void DeleteAll(string folder, string pattern, string? but = null)
    {
        foreach (var path in Sources.Find(folder, pattern).Where(path => Path.GetFileName(path) != but))
            File.Delete(path);
    }

    /// <summary>Deletes from the folders whatever was not put there in this run.</summary>
    public void Sweep(params string[] folders)
    {
        foreach (var path in folders.SelectMany(folder => Sources.Find(Path.GetFullPath(Path.Combine(media, folder)), "*")))
        {
            if (!wanted.ContainsKey(path))
                File.Delete(path);
        }
    }
}
