using Pivran.Server;
using Pivran.Support.NativeBridge;

namespace Pivran.Desktop;

public interface IDesktopHost : IHost, IDisposable
{
    /// <summary>The server listens, so the module may boot. Called again whenever the server has been started anew.</summary>
    void SignIn(ServerWelcome account);
}
