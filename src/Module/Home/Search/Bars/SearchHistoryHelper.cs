namespace Pivran.Manager.Home.Search;

/// <summary>The last search terms, the newest first. All children of the device share them.</summary>
public static class SearchHistoryHelper
{
    const string Key = "SearchHistory";
    const char Separator = ';';
    const int MostTerms = 15;

    public static List<string> GetHistory() => Preferences.GetString(Key) is [_, ..] stored ? [.. stored.Split(Separator)] : [];

    /// <summary>A term with a semicolon reads back in pieces, which may be blank, repeated or very many.</summary>
    public static List<string> GetTermsToOffer() =>
    [
        .. GetHistory().Select(term => term.Trim()).Where(term => term != "")
            .Distinct(StringComparer.OrdinalIgnoreCase).Take(MostTerms),
    ];

    public static void AddSearchTerm(string? term)
    {
        if (term?.Trim() is not [_, ..] newest)
            return;

        var others = GetTermsToOffer().Where(older => !older.Equals(newest, StringComparison.OrdinalIgnoreCase));
        Preferences.SetString(Key, string.Join(Separator, others.Prepend(newest).Take(MostTerms)));
        Preferences.Save();
    }
}
