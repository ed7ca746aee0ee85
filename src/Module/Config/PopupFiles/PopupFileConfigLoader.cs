namespace Pivran.Config;

/// <summary>Builds the popup configuration. A file that cannot be read costs only its own popup.</summary>
public static class PopupFileConfigLoader
{
    const int MaxCharacters = 256 * 1024;

    static readonly TaggedLog log = new("[PopupFileConfigLoader]");

    /// <summary>
    /// The host may name any path, so only the files of known popups are opened, and their text is never logged.
    /// </summary>
    public static PopupFileConfigModel BuildFromFiles(IReadOnlyDictionary<string, string?>? paths)
    {
        var texts = new Dictionary<string, string?>();
        foreach (var (key, path) in paths ?? texts)
        {
            if (string.IsNullOrEmpty(path) || !PopupFileConfigModel.Knows(key))
                continue;

            Attempt.To($"[PopupFileConfigLoader] error reading {key}: ", () =>
            {
                var text = texts[key] = ReadSmallFile(path);
                log.Info($"Raw JSON [{key}]: {text.Length} characters");
            });
        }

        return BuildFromJsonMap(texts);
    }

    public static PopupFileConfigModel BuildFromJsonMap(IReadOnlyDictionary<string, string?>? texts)
    {
        var model = new PopupFileConfigModel();
        foreach (var (key, json) in texts ?? new Dictionary<string, string?>())
        {
            if (string.IsNullOrEmpty(json))
                continue;

            if (Attempt.To($"[PopupFileConfigLoader] error parsing {key}: ", () => model.SetConfig(key, json)))
                log.Info($"Parsed [{key}] OK");
        }

        return model;
    }

    static string ReadSmallFile(string path)
    {
        using var reader = File.OpenText(path);
        var buffer = new char[MaxCharacters + 1];
        var length = reader.ReadBlock(buffer);
        return length <= MaxCharacters ? new string(buffer, 0, length) : throw new InvalidDataException("The file is too large.");
    }
}
