using System.Security.Cryptography;

namespace Pivran.Desktop;

/// <param name="Portrait">The address of a picture.</param>
public sealed record Child(int Id, string Name, int Age, string Portrait);

/// <summary>Who uses the program, and how. Every choice stays between runs.</summary>
public static class Family
{
    public const string FirstDestination = "home_story", Downloads = "home_downloaded";

    public static IReadOnlyList<Child> Children =>
        [new(1, NameOf(1, "Mai"), 5, "portrait-girl"), new(2, NameOf(2, "Niran"), 7, "portrait-boy")];

    public static IReadOnlyList<string> LanguageCodes { get; } = ["vi", "th", "en"];

    public static Child Child
    {
        get => Children.FirstOrDefault(child => child.Id == Preferences.GetInt("host_child")) ?? Children[0];
        set => Preferences.SetInt("host_child", value.Id);
    }

    /// <summary>Whether the child has been handed the medal of the reading streak.</summary>
    public static bool HasMedal
    {
        get => Preferences.GetInt($"host_medal_{Child.Id}") == 1;
        set => Preferences.SetInt($"host_medal_{Child.Id}", value ? 1 : 0);
    }

    /// <summary>Until one is chosen, the system's language, or else English.</summary>
    public static string Language
    {
        get => Offered(Preferences.GetString("host_language")) ?? Offered(Environment.GetEnvironmentVariable("LANG")) ?? "en";
        set => Preferences.SetString("host_language", value);
    }

    /// <summary>The module chooses subtitles by it.</summary>
    public static string Country => Language switch { "vi" => "vn", "th" => "th", _ => "us" };

    /// <summary>Where the next start goes.</summary>
    public static string Destination
    {
        get => Preferences.GetString("host_destination", FirstDestination);
        set => Preferences.SetString("host_destination", value);
    }

    /// <summary>Empty unless a parent has given one.</summary>
    public static string Email
    {
        get => Preferences.GetString("host_email");
        set => Preferences.SetString("host_email", value);
    }

    public static int DeviceId => (int)Kept("host_device", RandomNumberGenerator.GetInt32(1, int.MaxValue));

    /// <summary>The first start, in Unix seconds.</summary>
    public static long Since => Kept("host_since", Clock.UnixSeconds);

    public static void Rename(Child child, string name) => Preferences.SetString($"host_name_{child.Id}", name);

    static string NameOf(int childId, string first) => Preferences.GetString($"host_name_{childId}", first);

    static string? Offered(string? locale) => LanguageCodes.FirstOrDefault(code => locale?.Split('_')[0] == code);

    static long Kept(string key, long first)
    {
        if (long.TryParse(Preferences.GetString(key), out var kept))
            return kept;

        Preferences.SetString(key, $"{first}");
        return first;
    }
}
