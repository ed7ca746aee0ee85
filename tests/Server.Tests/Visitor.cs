using System.IO.Compression;
using System.Net;
using Newtonsoft.Json.Linq;

namespace Pivran.Server.Tests;

/// <summary>Reads what the server answers with none of the server's own types, and with another JSON library.</summary>
sealed class Visitor(string address, string? token = TestServer.Token)
{
    public const string Manifest = "/platform_go/api/v3/course-install/get-resources";

    public static readonly HttpClient Http =
        new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(60) };

    public Visitor(TestServer server, string? token = TestServer.Token) : this(server.Address, token) { }

    public async Task<(HttpStatusCode Status, JToken Envelope)> Send(string method, string path, string? body = null)
    {
        using var request = new HttpRequestMessage(new(method), address + path)
        { Content = body == null ? null : new StringContent(body) };
        if (token != null)
            request.Headers.Add("token", token);
        using var response = await Http.SendAsync(request);
        return (response.StatusCode, Parse(await response.Content.ReadAsStringAsync()));
    }

    public async Task<JToken> Data(string path, string method = "GET", string? body = null)
    {
        var (status, envelope) = await Send(method, path, body);
        Assert.Equal((HttpStatusCode.OK, "success", 200), (status, (string?)envelope["status"], (int?)envelope["code"]));
        return envelope["data"]!;
    }

    /// <summary>The bundle that the manifest names for a course.</summary>
    public async Task<Archive> Course(int id)
    {
        var install = (await Data(Manifest))["p_i"]!;
        return await Archive.Fetch($"{install["p_c_b"]}{install["c"]![$"{id}"]!["p_b"]}");
    }

    /// <summary>Leaves dates as the texts that they are.</summary>
    public static JToken Parse(string json) =>
        JToken.Load(new Newtonsoft.Json.JsonTextReader(new StringReader(json)) { DateParseHandling = 0 });

    public static void Same(string expected, JToken? actual) =>
        Assert.True(JToken.DeepEquals(Parse(expected), actual), $"Expected {expected}\nbut read {actual}");
}

sealed class Archive : Dictionary<string, byte[]>
{
    public static async Task<Archive> Fetch(string url)
    {
        using var zip = new ZipArchive(new MemoryStream(await Visitor.Http.GetByteArrayAsync(url)));
        var archive = new Archive();
        foreach (var entry in zip.Entries)
        {
            using var bytes = new MemoryStream();
            entry.Open().CopyTo(bytes);
            archive.Add(entry.FullName, bytes.ToArray());
        }
        return archive;
    }

    public JToken Json(string name) => Visitor.Parse(System.Text.Encoding.UTF8.GetString(this[name]));

    public JToken List(string name) => Json(name)["list"]!;
}
