using Pivran.Config;
using Pivran.Server;
using Pivran.Tools;
using Pivran.User;

namespace Pivran.Desktop;

/// <summary>
/// The content server for the scene browser, which starts it only for a tool, or a scene that has speech scored.
/// </summary>
sealed class BrowserServer : IDisposable
{
    ServerProcess? server;

    public async Task Connect()
    {
        server ??= await ServerProcess.StartAsync(Path.Combine(Folders.Persistent, "Server"), new Settings().MediaFolder);
        ServerSettings.UseServer(server.Welcome.Address);
        UserData.UpdateUser(server.Welcome.Token, server.Welcome.UserId, email: null);
        DevelopmentAccount.Use(server.Welcome.UserId, server.Welcome.Token);
        BrowserServices.Start();
    }

    public void Dispose() => server?.Dispose();
}
