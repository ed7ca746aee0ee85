using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Pivran.Server.Tests;

public sealed class LifetimeTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("pivran-data-").FullName;
    readonly string media = Directory.CreateTempSubdirectory("pivran-media-").FullName;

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
        Assert.DoesNotContain(first.Token, Encoding.Latin1.GetString(File.ReadAllBytes(Path.Combine(data, "server.sqlite"))));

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
        await using (var first = await ContentServer.StartAsync(new(data, media)))
            first.Memory.Add(new() { Id = "mine", UserId = 1, ProfileId = 3 });
        var path = Path.Combine(data, "server.sqlite");
        var bytes = File.ReadAllBytes(path);
        bytes.AsSpan(soundBytes).Fill(0xAB);
        File.WriteAllBytes(path, bytes);

        await ExpectStory();
        Assert.Equal(bytes, File.ReadAllBytes(path + ".damaged"));

        File.Delete(Path.Combine(data, "server-copy.sqlite")); // as an earlier version left the folder
        await ExpectStory();
        File.Delete(path);
        await ExpectStory();

        async Task ExpectStory()
        {
            await using var server = await ContentServer.StartAsync(new(data, media));
            var visitor = new Visitor(server.Address, server.Memory.SignIn(1));
            var stories = (await visitor.Data("/platformgo/api/v1/stories_ai?profile_id=3"))["stories"]!;
            Assert.Equal("mine", $"{Assert.Single(stories)["id"]}");
        }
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
}
