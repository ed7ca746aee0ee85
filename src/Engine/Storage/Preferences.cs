using System.Text.Json;

namespace Pivran.Engine;

/// <summary>
/// Small values that stay between runs: one text or one integer for each key. Unsaved changes save themselves soon.
/// Every save writes a second file too, which stands in when the first is found empty or damaged.
/// </summary>
public static class Preferences
{
    const double SecondsBetweenSaves = 1;

    static readonly Lock gate = new();
    static Dictionary<string, object>? entries;
    static string path = "";
    static bool changed, isFailing;
    static double nextSave;

    static Preferences() => Runtime.OnReset(() =>
    {
        entries = null;
        changed = false;
        isFailing = false;
        nextSave = 0;
    });

    static Dictionary<string, object> Entries => entries ??= Load();

    static string CopyPath => Path.ChangeExtension(path, ".copy.json");

    public static bool Has(string key) => Find(key) is not null;

    public static string GetString(string key, string fallback = "") => Find(key) as string ?? fallback;

    public static int GetInt(string key, int fallback = 0) => Find(key) as int? ?? fallback;

    public static void SetString(string key, string value) => Set(key, value);

    public static void SetInt(string key, int value) => Set(key, value);

    public static void Delete(string key)
    {
        lock (gate) changed |= Entries.Remove(key);
    }

    public static void DeleteStartingWith(string prefix)
    {
        lock (gate)
        {
            foreach (var key in Entries.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).ToList()) Delete(key);
        }
    }

    public static void Save()
    {
        lock (gate)
        {
            if (!changed) return;
            try
            {
                Files.Write(path, Write);
                Files.Write(CopyPath, Write);
                changed = isFailing = false;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                if (!isFailing) Log.Error($"The preferences could not be saved to {path}: {failure.Message}");
                isFailing = true;
            }
        }
    }

    internal static void SaveIfDue()
    {
        if (!changed || Clock.RealTime < nextSave) return;
        nextSave = Clock.RealTime + SecondsBetweenSaves;
        Save();
    }

    static object? Find(string key)
    {
        lock (gate) return Entries.GetValueOrDefault(key);
    }

    static void Set(string key, object value)
    {
        lock (gate)
        {
            changed |= !value.Equals(Entries.GetValueOrDefault(key));
            Entries[key] = value;
        }
    }

    static Dictionary<string, object> Load()
    {
        path = Path.Combine(Folders.Persistent, "preferences.json");

        // Whoever hears of a damaged file in the log may ask for a preference, and would begin to load once more.
        entries = [];
        var (main, copy) = (Read(path), Read(CopyPath));
        if (main.Count == 0 && copy.Count > 0) Log.Warning($"The preferences have come back from {CopyPath}.");

        // The next save mends the one that is damaged, missing or behind.
        changed = !main.SequenceEqual(copy);
        return main.Count > 0 ? main : copy;
    }

    static Dictionary<string, object> Read(string file)
    {
        if (!File.Exists(file)) return [];
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(file));
            return json.RootElement.EnumerateObject().ToDictionary(entry => entry.Name, entry => ValueOf(entry.Value));
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            Log.Error($"The preference file {file} cannot be read: {failure.Message}");
            Log.Guard(() => File.Move(file, file + ".damaged", overwrite: true));
            return [];
        }
    }

    static void Write(Stream stream)
    {
        using var file = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true });
        file.WriteStartObject();
        foreach (var (key, value) in Entries)
        {
            if (value is int number) file.WriteNumber(key, number);
            else file.WriteString(key, (string)value);
        }

        file.WriteEndObject();
    }

    static object ValueOf(JsonElement value) => value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetInt32();
}
