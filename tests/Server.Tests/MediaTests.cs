using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using static Pivran.Server.Tests.Visitor;

namespace Pivran.Server.Tests;

public sealed class MediaTests : IDisposable
{
    static readonly byte[] Content = [.. Enumerable.Range(0, 5000).Select(index => (byte)(index % 251))];

    readonly TestServer server = TestServer.Empty();
    readonly string url;

    public MediaTests() => url = server.Put("stories/a.bundle", Content);

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task A_file_tells_its_size_and_can_be_read_in_ranges()
    {
        using var head = await Http.SendAsync(new(HttpMethod.Head, url));
        using var range = await Http.SendAsync(new(HttpMethod.Get, url) { Headers = { Range = new(4000, null) } });
        using var beyond = await Http.SendAsync(new(HttpMethod.Get, url) { Headers = { Range = new(5000, null) } });

        Assert.Equal(5000, head.Content.Headers.ContentLength);
        Assert.Equal(HttpStatusCode.PartialContent, range.StatusCode);
        Assert.Equal(Content[4000..], await range.Content.ReadAsByteArrayAsync());
        Assert.Equal(HttpStatusCode.RequestedRangeNotSatisfiable, beyond.StatusCode);
    }

    [Theory]
    [InlineData("/media/../server.sqlite"), InlineData("/media/%2e%2e/server.sqlite"), InlineData("/media/..%2fserver.sqlite")]
    [InlineData("/media/..\\server.sqlite"), InlineData("/media/courses/.205.json"), InlineData("/media/stories/")]
    [InlineData("/media/courses/.205.json/")]
    public async Task Nothing_but_the_media_can_be_fetched(string path)
    {
        server.Publish(new());
        // By hand, since an HTTP client would tidy the path up.
        using var socket = new TcpClient("127.0.0.1", new Uri(server.Address).Port);
        await socket.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"GET {path} HTTP/1.0\r\n\r\n"));

        Assert.Equal("HTTP/1.1 404 Not Found", await new StreamReader(socket.GetStream()).ReadLineAsync());
    }

    [Fact]
    public async Task An_error_is_answered_as_often_as_was_asked_and_only_where()
    {
        await new Visitor(server).Data("/control/faults", "POST",
            """{"path":"a.bundle","method":"GET","status":503,"times":2}""");

        Assert.Equal((200, 200), (await Status(server.Address), await Status(url, HttpMethod.Head)));
        Assert.Equal((503, 503, 200), (await Status(url), await Status(url), await Status(url)));
    }

    [Fact]
    public async Task A_fault_everywhere_can_still_be_cleared_but_not_by_a_stranger()
    {
        server.Faults.Add(new("") { HangUp = true });

        Assert.Equal(HttpStatusCode.Unauthorized,
            (await new Visitor(server, token: null).Send("DELETE", "/control/faults")).Status);
        await Assert.ThrowsAsync<HttpRequestException>(() => Status(url));
        await new Visitor(server).Data("/control/faults", "DELETE");
        Assert.Equal(200, await Status(url));
    }

    [Theory]
    [InlineData(0), InlineData(1200)]
    public async Task A_cut_transfer_promises_all_and_brings_only_the_start(int cut)
    {
        server.Faults.Add(new("a.bundle") { CutAfterBytes = cut, Times = 1 });
        using var response = await Http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead);
        using var arrived = new MemoryStream();

        await Assert.ThrowsAnyAsync<IOException>(() => response.Content.ReadAsStream().CopyToAsync(arrived));

        Assert.Equal(5000, response.Content.Headers.ContentLength);
        Assert.Equal(Content[..cut], arrived.ToArray());
        Assert.Equal(Content, await Http.GetByteArrayAsync(url));
    }

    [Theory]
    [InlineData(300, null), InlineData(0, 16_000)]
    public async Task A_slow_answer_is_late_but_whole(int delay, int? bytesPerSecond)
    {
        server.Faults.Add(new("a.bundle") { DelayMilliseconds = delay, BytesPerSecond = bytesPerSecond });
        var watch = Stopwatch.StartNew();

        Assert.Equal(Content, await Http.GetByteArrayAsync(url));
        // Only a lower bound, which no load on the machine can break.
        Assert.True(watch.ElapsedMilliseconds > 200);
    }

    static async Task<int> Status(string url, HttpMethod? method = null)
    {
        using var response = await Http.SendAsync(new(method ?? HttpMethod.Get, url));
        return (int)response.StatusCode;
    }
}
