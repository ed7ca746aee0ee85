using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Pivran.Engine;

/// <summary>What the program may ask about the machine. Tests set the answers that they depend on.</summary>
public static unsafe class Device
{
    static Func<bool> reachability, keyboard;

    static Device()
    {
        Reset();
        Runtime.OnReset(Reset);
    }

    public static string AppVersion { get; set; }
    public static int MemoryMegabytes { get; set; }
    public static string Model { get; set; }
    public static string Name { get; set; }

    /// <summary>The display's real pixels; the logical screen's until a window is open.</summary>
    public static Vector2 DisplaySize { get; set; }

    /// <summary>In screen units; 0 without an on-screen keyboard.</summary>
    public static float KeyboardHeight { get; set; }

    /// <summary>Without one, a text field that gets the focus calls up a keyboard on the screen.</summary>
    public static bool HasKeyboard { get => keyboard(); set => keyboard = () => value; }

    /// <summary>Keeps the screen saver away.</summary>
    public static bool KeepAwake { get; set; }

    /// <summary>Whether any network is up. The machine's own counts, since the content server may run on it.</summary>
    public static bool IsNetworkReachable { get => reachability(); set => reachability = () => value; }

    /// <summary>The codes of the languages that the system is set to, such as "vi", the preferred one first.</summary>
    public static IReadOnlyList<string> ReadLanguages()
    {
        using var locales = SDL.SDL3.SDL_GetPreferredLocales();
        List<string> codes = [];
        for (var i = 0; i < locales?.Count; i++)
            if (Marshal.PtrToStringUTF8((nint)locales[i].language) is { } code) codes.Add(code);
        return codes;
    }

    static void Reset()
    {
        AppVersion = typeof(Device).Assembly.GetName().Version!.ToString(3);
        MemoryMegabytes = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        Model = $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}";
        Name = Environment.MachineName;
        DisplaySize = Screen.Size;
        KeyboardHeight = 0;
        KeepAwake = false;
        keyboard = () => SDL.SDL3.SDL_HasKeyboard();
        reachability = () => NetworkInterface.GetAllNetworkInterfaces().Any(
            link => link.OperationalStatus == OperationalStatus.Up || link.NetworkInterfaceType == NetworkInterfaceType.Loopback);
    }
}
