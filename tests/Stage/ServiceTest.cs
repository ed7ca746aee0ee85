using System.IO.Compression;
using System.Text;
using Pivran.Config;
using Pivran.Support;

namespace Pivran.Testing;

/// <summary>A stage with the real content server, and one that the test answers by hand.</summary>
public abstract class ServiceTest : IDisposable
{
    protected readonly Stage stage = new();
    protected readonly TestServer server = TestServer.Empty();
    protected readonly HandServer hand;

    protected ServiceTest() => hand = new(stage);

    public void Dispose()
    {
        stage.Dispose();
        hand.Dispose();
        server.Dispose();
    }

    protected static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    /// <summary>Bytes that no compression shrinks.</summary>
    protected static byte[] Noise(int count)
    {
        var bytes = new byte[count];
        new Random(count).NextBytes(bytes);
        return bytes;
    }

    protected static byte[] Zip(params (string Name, byte[] Bytes)[] files)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
        {
            foreach (var (name, bytes) in files)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        }

        return memory.ToArray();
    }

    protected static T Running<T>() where T : class => SupportSystem.Get<T>()!;

    /// <summary>Starts the services, or starts the program again, against the real server or another address.</summary>
    protected void Start(string? address = null)
    {
        if (SupportSystem.HasInstance)
            stage.Restart();

        ServerSettings.UseServer(address ?? server.Address);
        _ = stage.Host;
        stage.StartServices();
        stage.Until(() => !PendingWork.Any);
    }

    protected string Local(string name) => Path.Combine(stage.DataFolder, "files", name);

    protected int Asked(string path) => server.Requests.Count(request => request.Path.Contains(path));

    protected int LogLines(string text) => stage.Logged.Count(entry => entry.Text.Contains(text));

    protected TError Fails<TError>(Task task) where TError : Exception => Assert.Throws<TError>(() => stage.Await(task));

    /// <summary>Runs frames until the operation has called back.</summary>
    protected T CallbackOf<T>(Action<Action<T>> start)
    {
        var answer = new TaskCompletionSource<T>();
        start(answer.SetResult);
        return stage.Await(answer.Task);
    }

    protected sealed class Reports : List<float>, IProgress<float>
    {
        public void Report(float value) => Add(value);
    }
}
