using Pivran.Course;
using Pivran.Server;

namespace Pivran.Desktop;

/// <summary>Runs the content server's process. When that fails or dies, the module's error popup starts it again.</summary>
public sealed class ServerKeeper : IDisposable
{
    const int PopupOrder = 10000;

    static readonly TaggedLog log = new("[Server]");

    readonly string dataFolder = Path.Combine(Folders.Persistent, "Server"), mediaFolder;
    readonly CancellationTokenSource life = new();
    Task<ServerProcess?> starting;

    /// <summary>Starts the process at once, so that it comes up while the window opens.</summary>
    public ServerKeeper(string mediaFolder)
    {
        this.mediaFolder = mediaFolder;
        starting = Task.Run(Start);
    }

    /// <summary>Null while no server runs.</summary>
    public int? ProcessId { get; private set; }

    /// <summary>Tells of every start until it is disposed. The popup needs the module's services.</summary>
    public async Task Keep(Action<ServerWelcome> onListening)
    {
        var cancel = life.Token;
        while (true)
        {
            ServerProcess? server;
            using (PendingWork.Begin())
                server = await starting.WaitAsync(cancel);

            if (server is not null)
            {
                ProcessId = server.Id;
                onListening(server.Welcome);
                if (await IsHanging(server, cancel))
                {
                    log.Error("The content server does not answer, and is started anew.");
                    ProcessId = null;
                    starting = Task.Run(() => Replace(server));
                    continue;
                }

                ProcessId = null;
                starting = Task.FromResult<ServerProcess?>(null);
                server.Dispose();
                log.Error("The content server has ended unasked.");
            }

            await ShowErrorPopup(cancel);
            starting = Task.Run(Start);
        }
    }

    /// <summary>Ends when the server has ended, or hangs.</summary>
    static async Task<bool> IsHanging(ServerProcess server, CancellationToken cancel)
    {
        using var watch = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        var ended = server.WhenEnded(watch.Token);
        var first = await Task.WhenAny(ended, server.WhenSilent(watch.Token));
        cancel.ThrowIfCancellationRequested();
        watch.Cancel();
        return first != ended;
    }

    Task<ServerProcess?> Replace(ServerProcess hanging)
    {
        hanging.Kill();
        return Start();
    }

    public void Dispose()
    {
        life.Cancel();

        // One that is still coming up is not waited for: at the latest it ends with this process.
        starting.ContinueWith(
            started => started.Result?.Dispose(), default, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    async Task<ServerProcess?> Start()
    {
        try
        {
            var server = await ServerProcess.StartAsync(dataFolder, mediaFolder);

            // The first request takes long on both sides. This one does so while the window opens.
            new HttpCall(HttpMethod.Get, new(server.Welcome.Address)).Send().Forget();
            return server;
        }
        catch (Exception failure)
        {
            log.Error($"The content server cannot start: {failure.Message}");
            return null;
        }
    }

    /// <summary>The cross counts as the button does: nothing else would ever bring the server back.</summary>
    async Task ShowErrorPopup(CancellationToken cancel) => await PopupNetworkError.Ask(
        "Network Error", "The content server is not running.", PopupOrder,
        onShown: () => log.Info("Offering to start it again"), cancel, await Worker.Run(FindCause, cancel));

    Trouble FindCause() =>
        Disk.Check(dataFolder) is { } fault ? Troubles.Of(fault)
        : Directory.Exists(mediaFolder) ? Trouble.ServerStopped
        : Trouble.MissingMedia;
}
