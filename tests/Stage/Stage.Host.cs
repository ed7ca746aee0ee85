using Pivran.Support.NativeBridge;

namespace Pivran.Testing;

public sealed partial class Stage
{
    ScriptedHost? host;

    /// <summary>The host of this test. It is attached when it is first named, so name it before the module speaks.</summary>
    public ScriptedHost Host
    {
        get
        {
            NativeAPI.Host = host ??= new ScriptedHost();
            return host;
        }
    }

    /// <summary>The host sends a message, and a frame passes in which it arrives.</summary>
    public void HostSends(string type, object? payload = null)
    {
        Host.Send(type, payload);
        Step();
    }
}
