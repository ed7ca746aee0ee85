using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Support.NativeBridge;
using Pivran.User;

namespace Pivran.Diagnostics;

/// <summary>Keeps tokens, addresses, telephone numbers and children's names out of what is logged.</summary>
public static partial class PrivateData
{
    public const string Hidden = "***";

    static readonly HashSet<string> PrivateKeys = new(StringComparer.OrdinalIgnoreCase)
    {
        "token", "access_token", "email", "mergePhone", "phone", "name", "profileName", "profile_name", "comment",
    };

    /// <summary>
    /// A JSON text fit for the log. In one that does not parse nothing can be found, so only its length is told.
    /// </summary>
    public static string Mask(string? json)
    {
        try
        {
            if (BridgeJson.Parse(json ?? "") is JContainer tree)
                return Mask(tree);
        }
        catch (JsonException)
        {
            // Told by its length, below.
        }

        return $"({json?.Length ?? 0} characters)";
    }

    public static string Mask(JToken? tree) => tree is null ? "null" : Masked(tree).ToString(Formatting.None);

    /// <summary>Hides what is private in free text, such as the title of a story that stars the child.</summary>
    public static string Scrub(string text)
    {
        text = NamedToken().Replace(EmailAddress().Replace(text, Hidden), "$1" + Hidden);
        foreach (var secret in (string[])[UserData.Token, UserData.ProfileName])
        {
            if (!string.IsNullOrWhiteSpace(secret) && text.Contains(secret))
                text = Regex.Replace(text, $"(?<![A-Za-z0-9]){Regex.Escape(secret)}(?![A-Za-z0-9])", Hidden);
        }

        return text;
    }

    static JToken Masked(JToken node) => node switch
    {
        JObject record => new JObject(record.Properties().Select(Masked)),
        JArray list => new JArray(list.Select(Masked)),
        JValue { Value: string text } => Scrub(text),
        _ => node,
    };

    static JProperty Masked(JProperty member) =>
        PrivateKeys.Contains(member.Name) && member.Value.Type != JTokenType.Null
            ? new(member.Name, Hidden)
            : new(member.Name, Masked(member.Value));

    /// <summary>In the query of an address, or in JSON that travels as a text.</summary>
    [GeneratedRegex("""(token=|token"\s*:\s*")[^"&\s]+""", RegexOptions.IgnoreCase)]
    private static partial Regex NamedToken();

    [GeneratedRegex(@"[\w.+-]+@[\w-]+(\.[\w-]+)+", RegexOptions.NonBacktracking)]
    private static partial Regex EmailAddress();
}
