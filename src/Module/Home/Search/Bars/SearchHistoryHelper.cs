namespace Pivran.Manager.Home.Search;

/// <summary>The last search terms, the newest first. All children of the device share them.</summary>
public static class SearchHistoryHelper
{
    const string Key = "SearchHistory";
    const char Separator = ';';
    const int MostTerms = 15;

    public static List<string> GetHistory() => Preferences.GetString(Key) is [_, ..] stored ? [.. stored.Split(Separator)] : [];

    public static void AddSearchTerm(string? term)
    {
        if (term?.Trim() is not [_, ..] newest)
            return;

        var others = GetHistory().Where(older => !older.Equals(newest, StringComparison.OrdinalIgnoreCase));
        Preferences.SetString(Key, string.Join(Separator, others.Prepend(newest).Take(MostTerms)));
        Preferences.Save();
    }
}
