/*
 * Reads and writes settings through Preferences, which is given only strings and integers. Longs
 * and flags are turned into text and travel through the string methods, so one key holds one form
 * and must be read with the getter that matches its setter.
 */
namespace Pivran.Game.Helper;

/// <summary>
/// The preferences, with flags and 64-bit integers kept as text. These forms are stored data: do not change them.
/// </summary>
public static class SimpleStorageHelper
{
    const string True = "TRUE_QZ", False = "FALSE_QZ";

    public static string GetStringForKey(string key, string defaultvalue = "") => Preferences.GetString(key, defaultvalue);

    public static void SetStringForKey(string key, string value) => Preferences.SetString(key, value);

    public static int GetIntegerForKey(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public static void SetIntegerForKey(string key, int value) => Preferences.SetInt(key, value);

    /// <summary>
    /// The default makes the same trip through text: 5 becomes "5" and is parsed back. Stored text
    /// that is not a number, such as a flag's, throws FormatException.
    /// </summary>
    public static long GetLongForKey(string key, long defaultValue = 0) =>
        long.Parse(GetStringForKey(key, defaultValue.ToString()));

    public static void SetLongForKey(string key, long value) => SetStringForKey(key, value.ToString());

    /// <summary>
    /// Only the exact True text counts. Any other stored text reads as false, even when
    /// defaultValue is true.
    /// </summary>
    public static bool GetBoolForKey(string key, bool defaultValue = false) =>
        GetStringForKey(key, defaultValue ? True : False) == True;

    public static void SetBoolForKey(string key, bool value) => SetStringForKey(key, value ? True : False);

    public static bool HasKey(string key) => Preferences.Has(key);

    public static void DeleteKey(string key) => Preferences.Delete(key);
}
