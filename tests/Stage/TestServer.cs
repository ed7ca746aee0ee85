using System.Collections.Concurrent;
using Pivran.Server;

namespace Pivran.Testing;

/// <param name="Query">With its "?", or empty.</param>
public sealed record SeenRequest(string Method, string Path, string Query);

/// <summary>The real content server, inside the test's process, with a memory and a media folder of its own.</summary>
public sealed class TestServer : IDisposable
{
    public const int UserId = 7;
    public const string Token = "token-of-the-test-family";

    /// <summary>Packed at the first need; after that, only what has changed since the last test run.</summary>
    static readonly Lazy<PackResult> Packed = new(() => Packer.Run(LibraryFolders!));

    readonly string folder = Directory.CreateTempSubdirectory("pivran-server-").FullName;
    readonly ConcurrentQueue<SeenRequest> requests = [];
    readonly ServerOptions options;
    ContentServer server;
    bool isRunning;

    TestServer(string[] sharedMedia, TimeProvider? time)
    {
        options = new ServerOptions(folder, [MediaFolder, .. sharedMedia]) { Time = time ?? TimeProvider.System };
        Directory.CreateDirectory(MediaFolder);
        Start();
        Memory.SignIn(UserId, Token);
    }

    public static string Repository { get; } = Path.GetDirectoryName(SourceFolder.OfRepository())!;

    public static PackFolders LibraryFolders { get; } =
        new(Repository, Path.Combine(Repository, "artifacts/library/Media"),
            Path.Combine(Repository, "artifacts/library/Packaged"));

    /// <summary>The courses of the packed library: to look things up in, or to change with "with" and publish again.</summary>
    public static PackResult Library => Packed.Value;

    /// <summary>Without a closing slash.</summary>
    public string Address => server.Address;

    /// <summary>This server's own files, which hide those of the library.</summary>
    public string MediaFolder => Path.Combine(folder, "media");

    public ServerMemory Memory => server.Memory;

    public FaultList Faults => server.Faults;

    public IReadOnlyList<SeenRequest> Requests => [.. requests];

    /// <summary>Serves only what the test puts or publishes.</summary>
    public static TestServer Empty(TimeProvider? time = null) => new([], time);

    public static TestServer WithLibrary(TimeProvider? time = null)
    {
        _ = Library;
        var server = new TestServer([LibraryFolders.Media], time);
        // What the test publishes must follow on the library's versions.
        foreach (var file in Directory.GetFiles(Path.Combine(LibraryFolders.Media, MediaLayout.Courses)))
            server.Put(MediaLayout.Courses + Path.GetFileName(file), File.ReadAllBytes(file));
        return server;
    }

    /// <summary>The address of a path in the media folder.</summary>
    public string Url(string path) => Address + MediaLayout.Root + path;

    /// <returns>The file's address.</returns>
    public string Put(string path, byte[] bytes)
    {
        Files.Write(Files.Within(MediaFolder, path), bytes);
        return Url(path);
    }

    public PublishedCourse Publish(CourseContent course) => CourseWriter.Publish(MediaFolder, course);

    /// <summary>Nothing listens at the address until <see cref="Start"/>.</summary>
    public void Stop()
    {
        if (isRunning) Task.Run(() => server.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        isRunning = false;
    }

    /// <summary>After <see cref="Stop"/> it comes back with its port, its memory and its media.</summary>
    public void Start()
    {
        // On another thread, since a stage's own thread resumes awaited work only when the test steps it.
        server = Task.Run(() => ContentServer.StartAsync(options)).GetAwaiter().GetResult();
        server.Requested += request =>
            requests.Enqueue(new(request.Method, request.Path.Value!, request.QueryString.Value ?? ""));
        isRunning = true;
    }

    public void Dispose()
    {
        Stop();
        Files.Delete(folder);
    }
}
