using System.Text.RegularExpressions;

/// <summary>Compares words regardless of case, of most punctuation and of the common English endings.</summary>
public sealed partial class FlowManager
{
    public string FormatTextLearn(string text) => Marks().Replace(text, "");

    /// <summary>Either may be the inflected one.</summary>
    public bool SuperSoftCompareString(string? transformedString, string? originalString)
    {
        Log.Info($"SuperSoftCompareString: transformedString = {transformedString}, originalString = {originalString}");
        var one = Bare(transformedString ?? "");
        var other = Bare(originalString ?? "");
        var isAlike = SoftCompareString(one, other) || SoftCompareString(other, one);
        DebugPivran.Log(() => $"value compare: {isAlike}");
        return isAlike;
    }

    /// <summary>
    /// The indexes of the words that can be the answer's gap. Those spelt like it rule out those that merely resemble it, or "I"
    /// would be taken for "is".
    /// </summary>
    public List<int> PlacesOf(string answer, IReadOnlyList<string> words)
    {
        var alike = Enumerable.Range(0, words.Count).Where(index => SuperSoftCompareString(words[index], answer)).ToList();
        return alike.FindAll(index => Bare(words[index]) == Bare(answer)) is [_, ..] same ? same : alike;
    }

    static bool SoftCompareString(string transformed, string word)
    {
        if (transformed.Length == 0 || word.Length == 0) return false;
        string[] forms =
        [
            word, word + "s", word + "es", word + "ing", word + word[^1] + "ing", word[..^1] + "ing", word[..^1] + "ies",
            word + "'s", word + "shaped", $"\"{word}\"",
        ];
        return forms.Contains(transformed) || (word is [_, _, .., 'f', 'e'] && transformed == word[..^2] + "ves");
    }

    string Bare(string text) => FormatTextLearn(text.ToLowerInvariant()).Trim();

    [GeneratedRegex("[,!@#{};%^&*?/$=+_<>.~]")]
    private static partial Regex Marks();
}

/// <summary>Keeps the one comparer that all games share.</summary>
public sealed class FlowBuilder : SceneSingleton<FlowBuilder>
{
    static FlowManager? flow;

    public static FlowManager createFlow() => flow ??= new();
}
