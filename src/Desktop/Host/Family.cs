using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Pivran.Diagnostics;
using Pivran.Manager.Home;

namespace Pivran.Desktop;

/// <param name="Name">Blank while nobody has told it.</param>
/// <param name="Portrait">The address of a picture.</param>
public sealed record Child(int Id, string Name, int Age, string Portrait)
{
    /// <summary>
    /// Where a beginner of this age starts to read. The shelf begins with the stage of the level: A to D are the first one.
    /// </summary>
    public StoryLevel FirstLevel => Age <= 5 ? StoryLevel.A : Age == 6 ? StoryLevel.B : StoryLevel.E;
}

/// <summary>Who uses the program, and how. Every choice stays between runs.</summary>
public static class Family
{
    public const string FirstDestination = "home_story", Downloads = "home_downloaded";

    public const int MostChildren = 6;

    const int FirstAge = 5;
    const string CountKey = "host_children", SinceKey = "host_since";

    /// <summary>Small children find themselves by their animal.</summary>
    static readonly string[] portraits = ["tiger", "rabbit", "frog", "panda", "bear", "koala"];

    /// <summary>Families who had the program before it asked for their children have these two, with their progress.</summary>
    static readonly Child[] earlierChildren = [new(1, "Mai", 5, "portrait-girl"), new(2, "Niran", 7, "portrait-boy")];

    /// <summary>None before the family's first answer. No child is ever removed.</summary>
    public static IReadOnlyList<Child> Children => [.. Enumerable.Range(1, Count).Select(Read)];

    /// <summary>Who joins the family next, before a parent has told name and age.</summary>
    public static Child Newcomer => new(Count + 1, "", FirstAge, $"portrait-{portraits[Count % portraits.Length]}");

    public static IReadOnlyList<string> LanguageCodes { get; } = ["vi", "th", "en"];

    static readonly Lazy<string> systemLanguage =
        new(() => Device.ReadLanguages().FirstOrDefault(LanguageCodes.Contains) ?? "en");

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
        get => Preferences.GetString("host_language") is var chosen && LanguageCodes.Contains(chosen) ? chosen : systemLanguage.Value;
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
    public static long Since => Kept(SinceKey, Clock.UnixSeconds);

    static int Count
    {
        get => Preferences.GetInt(CountKey, Preferences.Has(SinceKey) ? earlierChildren.Length : 0);
        set => Preferences.SetInt(CountKey, value);
    }

    /// <summary>Adds the child, or changes the one with this id.</summary>
    public static void Keep(Child child)
    {
        Preferences.SetString(NameKey(child.Id), child.Name);
        Preferences.SetInt(AgeKey(child.Id), child.Age);
        Preferences.SetString(PortraitKey(child.Id), child.Portrait);
        Count = Math.Max(Count, child.Id);
    }

    /// <summary>For what is logged: the module hides only the name of the active child.</summary>
    public static string HideNames(string text) =>
        Children.Select(child => child.Name).Where(name => name != "").Aggregate(text, (rest, name) =>
            Regex.Replace(rest, $"(?<![A-Za-z]){Regex.Escape(name)}(?![A-Za-z])", PrivateData.Hidden));

    static Child Read(int id)
    {
        var first = earlierChildren.ElementAtOrDefault(id - 1);
        return new(
            id,
            Preferences.GetString(NameKey(id), first?.Name ?? ""),
            Preferences.GetInt(AgeKey(id), first?.Age ?? 0),
            Preferences.GetString(PortraitKey(id), first?.Portrait ?? ""));
    }

    static string NameKey(int childId) => $"host_name_{childId}";

    static string AgeKey(int childId) => $"host_age_{childId}";

    static string PortraitKey(int childId) => $"host_portrait_{childId}";

    static long Kept(string key, long first)
    {
        if (long.TryParse(Preferences.GetString(key), out var kept))
            return kept;

        Preferences.SetString(key, $"{first}");
        return first;
    }
}
