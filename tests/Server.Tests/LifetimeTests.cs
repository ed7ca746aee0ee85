using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;
using SQLite;

namespace Pivran.Server.Tests;

public sealed class LifetimeTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("pivran-data-").FullName;
    readonly string media = Directory.CreateTempSubdirectory("pivran-media-").FullName;

    string MemoryPath => Path.Combine(data, "server.sqlite");

    string CopyPath => Path.Combine(data, "server-copy.sqlite");

    public void Dispose()
    {
        Files.Delete(data);
        Files.Delete(media);
    }

    [Fact]
    public async Task The_process_listens_on_loopback_only_and_comes_back_with_its_port_and_memory()
    {
        ServerWelcome first;
        using (var process = await ServerProcess.StartAsync(data, media))
        {
            first = process.Welcome;
            var listeners = IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners();
            Assert.Equal(IPAddress.Loopback, listeners.Single(listener => listener.Port == new Uri(first.Address).Port).Address);
        }
        await Assert.ThrowsAsync<HttpRequestException>(() => Visitor.Http.GetAsync(first.Address));
        Assert.DoesNotContain(first.Token, Encoding.Latin1.GetString(File.ReadAllBytes(MemoryPath)));

        using var again = await ServerProcess.StartAsync(data, media);

        Assert.Equal(first.Address, again.Welcome.Address);
        await new Visitor(first.Address, first.Token).Data(Visitor.Manifest);
    }

    [Fact]
    public async Task The_process_ends_by_itself_when_its_parents_pipe_closes()
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Pivran.Server.dll");
        using var child = Process.Start(new ProcessStartInfo("dotnet", [program, "serve", data, media])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        Assert.Contains("http://127.0.0.1:", await child.StandardOutput.ReadLineAsync());

        child.StandardInput.Close();

        Assert.True(child.WaitForExit(TimeSpan.FromMinutes(1)));
        Assert.Equal(0, child.ExitCode);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public async Task A_damaged_or_lost_memory_comes_back_with_the_stories_that_children_have_made(int soundBytes)
    {
        await using (var first = await Start())
            Add(first, "mine");
        var bytes = Damage(MemoryPath, soundBytes..);

        await ExpectStories("mine");
        Assert.Equal(bytes, File.ReadAllBytes(MemoryPath + ".damaged"));

        File.Delete(CopyPath); // as an earlier version left the folder
        await ExpectStories("mine");
        File.Delete(MemoryPath);
        await ExpectStories("mine");
    }

    [Fact]
    public async Task A_copy_that_a_full_disk_or_a_kill_prevented_is_made_at_the_next_start()
    {
        await using (var server = await Start())
        {
            Add(server, "first");
            var copy = File.ReadAllBytes(CopyPath);
            Add(server, "second");
            File.WriteAllBytes(CopyPath, copy);
            File.WriteAllBytes(CopyPath + ".tmp", []);
        }
        await ExpectStories("first", "second");

        Damage(MemoryPath, ..);

        await ExpectStories("first", "second");
    }

    [Fact]
    public async Task Damage_while_the_server_runs_does_not_reach_the_copy()
    {
        await using (var server = await Start())
            Add(server, "first");
        await using (var server = await Start())
        {
            // A page that making a story does not need.
            using (var database = new SQLiteConnection(MemoryPath))
            {
                var end = 4096 * database.ExecuteScalar<int>("SELECT rootpage FROM sqlite_master WHERE name = 'Account'");
                Damage(MemoryPath, (end - 4096)..end);
            }
            Add(server, "second");
        }

        await ExpectStories("first");
    }

    [Fact]
    public async Task If_the_copy_is_damaged_too_the_server_begins_anew_and_keeps_both()
    {
        await using (var server = await Start())
            Add(server, "mine");
        byte[][] damaged = [Damage(MemoryPath, ..), Damage(CopyPath, 4096..)];

        await ExpectStories();

        Assert.Equal(damaged, [File.ReadAllBytes(MemoryPath + ".damaged"), File.ReadAllBytes(CopyPath + ".damaged")]);
    }

    [Fact]
    public async Task A_port_that_another_program_took_is_given_up()
    {
        Uri kept;
        await using (var server = await ContentServer.StartAsync(new(data, media)))
            kept = new(server.Address);
        using var squatter = new TcpListener(IPAddress.Loopback, kept.Port);
        squatter.Start();

        await using var moved = await ContentServer.StartAsync(new(data, media));

        Assert.NotEqual(kept, new(moved.Address));
        await new Visitor(moved.Address, token: null).Data("/");
    }

    Task<ContentServer> Start() => ContentServer.StartAsync(new(data, media));

    static void Add(ContentServer server, string story) => server.Memory.Add(new() { Id = story, UserId = 1, ProfileId = 3 });

    static byte[] Damage(string path, Range range)
    {
        var bytes = File.ReadAllBytes(path);
        bytes.AsSpan(range).Fill(0xAB);
        File.WriteAllBytes(path, bytes);
        return bytes;
    }

    async Task ExpectStories(params string[] ids)
    {
        await using var server = await Start();
        var visitor = new Visitor(server.Address, server.Memory.SignIn(1));
        var stories = (await visitor.Data("/platformgo/api/v1/stories_ai?profile_id=3"))["stories"]!;
        Assert.Equal(ids, stories.Select(story => $"{story["id"]}"));
    }
}
