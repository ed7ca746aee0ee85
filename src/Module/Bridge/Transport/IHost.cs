namespace Pivran.Support.NativeBridge;

/// <summary>The app around the module. It answers, and speaks for itself, through <see cref="NativeAPI.SendToTarnel"/>.</summary>
public interface IHost
{
    /// <summary>Takes one JSON envelope from the module, on the main thread.</summary>
    void Receive(string message);

    /// <summary>Whether the host's window has the focus; null where the host cannot tell.</summary>
    bool? HasWindowFocus => null;
}
