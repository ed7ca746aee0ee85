using Pivran.Config;
using Pivran.Course;
using Pivran.Server;
using Pivran.Support.NativeBridge;

namespace Pivran.Desktop;

/// <summary>One run of the whole program but its window: server, host and module, each started without waiting for the others.</summary>
public sealed class Session : IDisposable
{
    public Session(Settings settings)
    {
        Server = settings.Server is null ? new(settings.MediaFolder) : null;
        NativeAPI.Host = Host = settings.HostProgram is { } program ? new PipedHost(program) : new BuiltInHost(settings.OpenOutside);
        ServerSettings.ApiKey = settings.ApiKey;
        Run(settings.Server).Forget();
    }

    /// <summary>Null when the settings name another server.</summary>
    public ServerKeeper? Server { get; }

    public IDesktopHost Host { get; }

    public void Dispose()
    {
        Host.Dispose();
        Server?.Dispose();
    }

    async Task Run(ServerWelcome? otherServer)
    {
        await ModuleScene.Load();
        if (otherServer is null)
            await Server!.Keep(Connect);
        else
            Connect(otherServer);
    }

    void Connect(ServerWelcome server)
    {
        ServerSettings.UseServer(server.Address);
        Host.SignIn(server);
    }
}
