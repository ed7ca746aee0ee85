namespace Pivran.Engine;

/// <summary>
/// The selected language and the string tables. All ".strings" files of one name make one table, so each screen keeps its
/// texts beside it. They lie beside the program and are read at their first use: there is nothing to wait for.
/// </summary>
public static class Languages
{
    public const string DefaultTable = "Home_Share";
    const string FallbackCode = "en";

    internal static readonly Locale[] KnownLocales =
        [new("vi", "Tiếng Việt"), new("en", "English"), new("ms", "Bahasa Melayu"), new("th", "ไทย")];

    static Dictionary<(string Table, string Key), Dictionary<string, string>>? entries;

    static Languages() => Runtime.OnReset(() =>
    {
        entries = null;
        Selected = KnownLocales[0];
        SelectedChanged = null;
    });

    public static event Action? SelectedChanged;

    /// <summary>The languages that have texts, in their fixed order.</summary>
    public static IReadOnlyList<Locale> Locales =>
        [.. KnownLocales.Where(locale => Entries.Values.Any(texts => texts.ContainsKey(locale.Code)))];

    public static Locale Selected { get; private set; } = KnownLocales[0];

    static Dictionary<(string Table, string Key), Dictionary<string, string>> Entries => entries ??= ReadTables();

    public static Locale? Find(string? code) => KnownLocales.FirstOrDefault(locale => locale.Code == code);

    /// <summary>An unknown code leaves the selection alone. A known language without texts reads as English.</summary>
    public static void Select(string? code)
    {
        if (Find(code) is not { } locale || locale == Selected)
            return;
        Selected = locale;
        LocalizedString.RefreshAll();
        SelectedChanged.Raise();
    }

    /// <summary>
    /// The entry in the selected language (in English where it lacks that), placeholders unfilled; null without one.
    /// </summary>
    public static string? Read(string? key, string table = DefaultTable) =>
        key != null && Entries.TryGetValue((table, key), out var texts)
            ? texts.GetValueOrDefault(Selected.Code) ?? texts.GetValueOrDefault(FallbackCode)
            : null;

    /// <summary>The entry in every language that has it, by language code.</summary>
    public static IReadOnlyDictionary<string, string> ReadAll(string key) => Entries.GetValueOrDefault((DefaultTable, key)) ?? [];

    static Dictionary<(string Table, string Key), Dictionary<string, string>> ReadTables()
    {
        Dictionary<(string Table, string Key), Dictionary<string, string>> all = [];
        foreach (var path in Catalogue.Main.Index.Paths.Where(path => AssetKinds.For(path, typeof(StringTable)) != null))
            foreach (var (key, texts) in Catalogue.LoadNow<StringTable>(path)?.Entries.AsEnumerable() ?? [])
                all.TryAdd((AssetIndex.ShortName(path), key), texts);
        return all;
    }
}
