using Pivran.Server;

namespace Pivran.Tools;

/// <summary>
/// For a game that fetches its own content: serves its sample, and the library's sources under "/media/". It runs inside this
/// process, from its first use to the end.
/// </summary>
static class SampleServer
{
    static readonly Lazy<Running> Server = new(Start);

    /// <returns>The address of that configuration.</returns>
    public static string Serve(string config)
    {
        var name = $"{Guid.NewGuid():N}.json";
        Files.Write(Path.Combine(Server.Value.Samples, name), config);
        return Server.Value.Address + MediaLayout.Root + name;
    }

    static Running Start()
    {
        var folder = Directory.CreateTempSubdirectory("pivran-samples-");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Files.Delete(folder.FullName);
        var samples = folder.CreateSubdirectory("media").FullName;
        var options = new ServerOptions(folder.FullName, samples, Path.GetFullPath("../library", SourceFolder.OfRepository()!));

        // On another thread, since this one resumes awaited work only between frames.
        return new(Task.Run(() => ContentServer.StartAsync(options)).GetAwaiter().GetResult().Address, samples);
    }

    sealed record Running(string Address, string Samples);
}
