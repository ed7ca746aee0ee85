using System.Diagnostics;
using System.Text.Json;

namespace Pivran.Server;

/// <summary>Where a started server listens, and the account with which the family is signed in to it.</summary>
public sealed record ServerWelcome(string Address, int UserId, string Token)
{
    public override string ToString() => Address;
}

/// <summary>The server as a process of its own. It ends when its input closes, so also when the parent is killed.</summary>
public sealed class ServerProcess : IDisposable
{
    const int FamilyUserId = 1;

    /// <summary>So many questions in a row without an answer mean that it hangs.</summary>
    const int MostMisses = 2;

    static readonly TimeSpan StartTimeout = TimeSpan.FromSeconds(30), EndTimeout = TimeSpan.FromSeconds(2);
    static readonly TimeSpan TimeBetweenQuestions = TimeSpan.FromSeconds(3), AnswerTimeout = TimeSpan.FromSeconds(5);

    readonly Process process;

    ServerProcess(Process process, ServerWelcome welcome)
    {
        this.process = process;
        Welcome = welcome;
    }

    public ServerWelcome Welcome { get; }

    public int Id => process.Id;

    public Task WhenEnded(CancellationToken cancel) => process.WaitForExitAsync(cancel);

    /// <summary>Ends when the server has not answered for some seconds, though its process runs.</summary>
    public async Task WhenSilent(CancellationToken cancel)
    {
        // A proxy of the system could not reach a server on this machine.
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = AnswerTimeout };
        for (var misses = 0; misses < MostMisses;)
        {
            await Task.Delay(TimeBetweenQuestions, cancel).ConfigureAwait(false);
            try
            {
                using var answer = await client.GetAsync(Welcome.Address, cancel).ConfigureAwait(false);
                misses = 0;
            }
            catch (Exception failure) when (failure is HttpRequestException or TaskCanceledException && !cancel.IsCancellationRequested)
            {
                misses++;
            }
        }
    }

    /// <summary>For one that does not answer: it would not end by itself either.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit(EndTimeout);
        process.Dispose();
    }

    /// <summary>Ends when the server listens. Start it first and await it last: it comes up while the window opens.</summary>
    public static async Task<ServerProcess> StartAsync(string dataFolder, string mediaFolder)
    {
        var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Pivran.Server.exe" : "Pivran.Server");
        var process = Process.Start(new ProcessStartInfo(program, ["serve", dataFolder, mediaFolder])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        })!;
        process.ErrorDataReceived += (_, printed) =>
        {
            if (printed.Data is { Length: > 0 } text)
                Log.Error(text);
        };
        process.BeginErrorReadLine();
        try
        {
            var line = await process.StandardOutput.ReadLineAsync().WaitAsync(StartTimeout).ConfigureAwait(false)
                ?? throw new IOException("The content server ended before it listened.");
            return new(process, JsonSerializer.Deserialize<ServerWelcome>(line, Json.Options)!);
        }
        catch
        {
            process.Kill();
            process.Dispose();
            throw;
        }
    }

    /// <summary>The child's side. The token travels through the pipe alone, where no other process can read it.</summary>
    internal static async Task Serve(ServerOptions options)
    {
        await using var server = await ContentServer.StartAsync(options);
        var welcome = new ServerWelcome(server.Address, FamilyUserId, server.Memory.SignIn(FamilyUserId));
        Console.WriteLine(JsonSerializer.Serialize(welcome, Json.Options));
        await Console.OpenStandardInput().CopyToAsync(Stream.Null);
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        if (!process.WaitForExit(EndTimeout))
            process.Kill();
        process.Dispose();
    }
}
