using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Pivran.Engine;

/// <summary>
/// An entry of a string table, with the arguments for its placeholders such as {count} or {time:00}. {name|friend} reads "friend"
/// where the name is blank.
/// </summary>
[Scene]
public sealed partial class LocalizedString
{
    // Weak, because owners need not unsubscribe before they are destroyed.
    static readonly ConditionalWeakTable<LocalizedString, object?> Followed = [];

    Action<string>? changed;

    static LocalizedString() => Runtime.OnReset(Followed.Clear);

    public string Table { get; set; } = Languages.DefaultTable;

    public string Key { get; set; } = "";

    public IReadOnlyDictionary<string, object?>? Arguments { get; set; }

    /// <summary>A handler gets the text at once, and again with each new language and each <see cref="Refresh"/>.</summary>
    /// <exception cref="FormatException">The entry or an argument is missing; the handler is not added.</exception>
    public event Action<string> Changed
    {
        add
        {
            var text = Format();
            changed += value;
            Followed.AddOrUpdate(this, null);
            value(text);
        }
        remove => changed -= value;
    }

    /// <summary>In a scene file, the key alone names an entry of the default table.</summary>
    public static LocalizedString Parse(string key) => new() { Key = key };

    /// <summary>Delivers the text anew, after the key or the arguments have changed. Without a key there is none.</summary>
    /// <exception cref="FormatException">The entry or an argument is missing.</exception>
    public void Refresh()
    {
        if (Key.Length > 0)
            changed.Raise(Format());
    }

    /// <exception cref="FormatException">The entry or an argument is missing.</exception>
    public string Format()
    {
        var pattern = Languages.Read(Key, Table) ?? throw new FormatException($"The table '{Table}' has no entry '{Key}'.");
        return Placeholder().Replace(pattern, match =>
        {
            var name = match.Groups["name"].Value;
            if (Arguments == null || !Arguments.TryGetValue(name, out var value))
                throw new FormatException($"The argument '{name}' is missing.");
            var text = string.Format($"{{0{match.Groups["format"].Value}}}", value);
            return string.IsNullOrWhiteSpace(text) ? match.Groups["blank"].Value : text;
        });
    }

    internal static void RefreshAll()
    {
        foreach (var (text, _) in Followed.ToList())
            try
            {
                text.Refresh();
            }
            catch (FormatException error)
            {
                Log.Warning($"[Localization] '{text.Key}' keeps its text: {error.Message}");
            }
    }

    [GeneratedRegex(@"\{(?<name>\w+)(?<format>:[^{}|]*)?(\|(?<blank>[^{}]*))?\}")]
    private static partial Regex Placeholder();
}
