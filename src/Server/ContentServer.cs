using System.Net;
using System.Net.Sockets;

namespace Pivran.Server;

/// <param name="DataFolder">Where the server keeps what it must remember.</param>
/// <param name="MediaFolders">What it serves; of two files with one name, that of the earlier folder.</param>
public sealed record ServerOptions(string DataFolder, params string[] MediaFolders)
{
    public TimeProvider Time { get; init; } = TimeProvider.System;
}

/// <summary>The three back-end services, the media host and the scoring, on the loopback address of this machine.</summary>
public sealed class ContentServer : IAsyncDisposable
{
    readonly ServerOptions options;
    readonly MediaFiles media;
    WebApplication app;

    ContentServer(ServerOptions options)
    {
        this.options = options;
        media = new(options.MediaFolders);
        Memory = new(options.DataFolder);
    }

    /// <summary>Scheme, host and port, without a closing slash.</summary>
    public string Address { get; private set; }

    public ServerMemory Memory { get; }

    public FaultList Faults { get; } = new();

    /// <summary>Raised on a thread of the server for every request, before any fault strikes.</summary>
    public event Action<HttpRequest>? Requested;

    public static async Task<ContentServer> StartAsync(ServerOptions options)
    {
        var server = new ContentServer(options);
        try
        {
            // Cached pictures are known by their address, so the port changes only when another program, or the system, has it.
            await server.Listen(server.Memory.Port);
        }
        catch (Exception taken) when (taken is IOException or SocketException && server.Memory.Port != 0)
        {
            await server.app.DisposeAsync();
            await server.Listen(port: 0);
        }
        server.Memory.Port = new Uri(server.Address).Port;
        return server;
    }

    public async ValueTask DisposeAsync()
    {
        await app.StopAsync(new CancellationToken(canceled: true));
        await app.DisposeAsync();
        Memory.Dispose();
        media.Dispose();
    }

    async Task Listen(int port)
    {
        // The empty builder reads no configuration: it starts faster, and no variable can open the server to the network.
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, port);
            kestrel.Limits.MaxRequestBodySize = BackEnd.LargestBody;
        });
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        // Otherwise a web page whose own name leads to this computer could read what the server answers.
        builder.Services.AddHostFiltering(filter => filter.AllowedHosts = ["127.0.0.1", "localhost"]);

        app = builder.Build();
        app.UseHostFiltering();
        app.Use((context, next) =>
        {
            Requested?.Invoke(context.Request);
            return Faults.Strike(context, next);
        });
        media.ServeIn(app);
        new ScoringSocket(Memory).ServeIn(app);
        app.Run(new BackEnd(Memory, media, Faults, options.Time).Answer);

        await app.StartAsync();
        Address = app.Urls.Single();
    }

    /// <summary>Leaves the signals of the process alone: the usual lifetime would swallow them in a test run too.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken token) => Task.CompletedTask;

        public Task StopAsync(CancellationToken token) => Task.CompletedTask;
    }
}
