using Pivran.Server;
using Pivran.Support.NativeBridge;

namespace Pivran.Desktop;

public interface IDesktopHost : IHost, IDisposable
{
    /// <summary>Why the host has closed the window, if it did not end in order.</summary>
    string? Failure => null;

    /// <summary>The server listens, so the module may boot. Called again whenever the server has been started anew.</summary>
    void SignIn(ServerWelcome account);

    /// <summary>The window is closing. Ends when the module has what the host still had to tell it.</summary>
    Task TakeLeave() => Task.CompletedTask;
}
