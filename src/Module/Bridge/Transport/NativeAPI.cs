namespace Pivran.Support.NativeBridge;

/// <summary>The wire between module and host: JSON text in both directions, and nothing else.</summary>
public static class NativeAPI
{
    /// <summary>Without a host the module's messages go nowhere.</summary>
    public static IHost? Host { get; set; }

    static NativeAPI() => Runtime.OnReset(() => Host = null);

    /// <summary>From the module to the host.</summary>
    public static void SendData(string message) => Host?.Receive(message);

    /// <summary>
    /// From the host to the module, from any thread. The message arrives at the start of a frame, so a host may answer from
    /// inside <see cref="IHost.Receive"/>. Until the bridge exists, messages are lost.
    /// </summary>
    public static void SendToTarnel(string message) =>
        World.Send(AppTarnelBridge.ObjectName, nameof(AppTarnelBridge.SendToTarnel), message);
}
