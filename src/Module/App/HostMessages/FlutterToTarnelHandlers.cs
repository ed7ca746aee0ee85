using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Diagnostics;

namespace Pivran.Support.NativeBridge;

/// <summary>What the module does on each message of its host. <see cref="NativeBridgeService"/> lists them by type.</summary>
public static partial class FlutterToTarnelHandlers
{
    static readonly TaggedLog log = new("[FLUTTER_TARNEL]");

    /// <summary>The payload as its model; or null, after an error line that names the handler.</summary>
    public static T? Read<T>(JToken? data, string handler, string unreadable = "failed to parse request") where T : class
    {
        if (data is not JObject)
        {
            DebugPivran.LogError(() => $"{handler}: data is null");
            return null;
        }

        try
        {
            return data.ToObject<T>();
        }
        catch (Exception error) when (error is JsonException or ArgumentException or OverflowException)
        {
            DebugPivran.LogError(() => $"{handler}: {unreadable}");
            return null;
        }
    }
}
