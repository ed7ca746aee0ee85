using Newtonsoft.Json;
using Pivran.Model.Game.Activity;

namespace Pivran.Course;

/// <summary>
/// Remembers which path on the server each word bundle of a folder came from. A word that is drawn or spoken anew gets another
/// path but keeps its file, which would stay the old one for ever and may lack what the newer games ask for.
/// </summary>
public static class WordSources
{
    /// <summary>The paths by word id. A bundle that is not among them counts as current.</summary>
    public static Dictionary<int, string?> Read(string wordsFolder) =>
        Attempt.Or([], "[WordSources] Error reading the sources of words: ", () => File.Exists(FileIn(wordsFolder))
            ? JsonConvert.DeserializeObject<Dictionary<int, string?>>(File.ReadAllText(FileIn(wordsFolder))) ?? []
            : []);

    public static void Add(string wordsFolder, IEnumerable<WordInfo> words) =>
        Attempt.To("[WordSources] Error noting the sources of words: ", () =>
        {
            if (!words.Any())
                return;

            var sources = Read(wordsFolder);
            foreach (var word in words)
                sources[word.ID] = word.PathBundle;
            Files.Write(FileIn(wordsFolder), JsonConvert.SerializeObject(sources));
        });

    static string FileIn(string wordsFolder) => Path.Combine(wordsFolder, "sources.json");
}
