namespace Pivran.Tracking;

/// <summary>Makes the tracking keys of screens, popups and buttons from their names.</summary>
public static class ScreenKeyHelper
{
    public static string GetDefaultScreenKey(string? typeName) => Key("tarnel_screen_", StripScreenPrefix(typeName));

    public static string GetDefaultPopupKey(string? typeName) => Key("tarnel_popup_", StripPopupPrefix(typeName));

    public static string GetDefaultButtonElementId(string? buttonName) => Key("tarnel_button_", StripButtonSuffix(buttonName));

    public static string StripScreenPrefix(string? typeName) => Strip(typeName, "Screen");

    public static string StripPopupPrefix(string? typeName) => Strip(typeName, "Popup");

    public static string StripButtonSuffix(string? buttonName) => Strip(buttonName, "Button");

    /// <summary>Every capital begins a word of its own: "AIStory" gives "a_i_story".</summary>
    public static string ToSnakeCase(string? value) => string.Concat((value ?? "").Select((letter, index) =>
        char.IsUpper(letter) ? (index == 0 ? "" : "_") + char.ToLowerInvariant(letter) : $"{letter}"));

    static string Strip(string? name, string word) => name?.Replace(word, "").Trim() is { Length: > 0 } rest ? rest : name ?? "";

    static string Key(string prefix, string name) => prefix + (name == "" ? "unknown" : ToSnakeCase(name));
}
