using System.Net.Sockets;
using Pivran.Config;

namespace Pivran.Course;

/// <summary>Finds the cause of a failure, so that its message can name it.</summary>
public static class Troubles
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);
    static readonly Lock gate = new();

    static Troubles() => Runtime.OnReset(Forget);

    /// <summary>What last kept something from being stored, until <see cref="Forget"/>.</summary>
    public static Trouble? Reported
    {
        get { lock (gate) return field; }
        private set { lock (gate) field = value; }
    }

    /// <summary>Any thread may call it.</summary>
    public static void Report(Trouble trouble) => Reported = trouble;

    public static void Report(DiskFault fault) => Report(Of(fault));

    /// <summary>Call it when the family has been told, and may have mended it.</summary>
    public static void Forget() => Reported = null;

    public static Trouble Of(DiskFault fault) => fault == DiskFault.Full ? Trouble.DiskFull : Trouble.DiskNotWritable;

    /// <summary>Looks at the disk, then at what was reported, then at the server.</summary>
    public static Task<Trouble> Find()
    {
        var folder = Folders.Persistent;
        var server = new Uri(ServerSettings.MediaBaseUrl);
        return Worker.Run(() => Disk.Check(folder) is { } fault ? Of(fault) : Reported ?? OfServer(server));
    }

    static Trouble OfServer(Uri server) => Listens(server)
        ? server.IsLoopback ? Trouble.MissingMedia : Trouble.ServerFailed
        : server.IsLoopback ? Trouble.ServerStopped : Trouble.NoConnection;

    static bool Listens(Uri server)
    {
        try
        {
            using var client = new TcpClient();
            return client.ConnectAsync(server.IdnHost, server.Port).Wait(Patience);
        }
        catch (Exception failure) when (failure is AggregateException or SocketException)
        {
            return false;
        }
    }
}
