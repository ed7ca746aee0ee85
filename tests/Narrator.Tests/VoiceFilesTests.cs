using System.Security.Cryptography;
using System.Text;

namespace Pivran.Narrator.Tests;

public sealed class VoiceFilesTests : IDisposable
{
    const string Content = "the voice";

    readonly Stage stage = new();
    readonly PendingWork fetching = PendingWork.Begin();
    readonly HandServer server;
    readonly string folder;
    readonly VoiceFiles files;
    readonly PublishedFile file;

    public VoiceFilesTests()
    {
        server = new(stage);
        folder = Path.Combine(stage.DataFolder, "voice");
        files = new(folder);
        var hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Content)));
        file = new("voices/sarah.bin", $"{server.Address}/sarah.bin", hash);
    }

    string Kept => Path.Combine(folder, "voices", "sarah.bin");

    public void Dispose()
    {
        fetching.Dispose();
        server.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void A_file_is_fetched_once_and_again_if_the_kept_one_is_damaged()
    {
        Assert.Equal(Content, Fetched());
        Assert.Equal(Content, Encoding.UTF8.GetString(stage.Await(files.Read(file))));
        Assert.Equal(1, server.RequestCount);

        File.WriteAllText(Kept, "the voi");
        Assert.Equal(Content, Fetched());
        Assert.Equal(Content, File.ReadAllText(Kept));
    }

    [Theory]
    [InlineData("another edition")]
    [InlineData("half")]
    [InlineData("gone")]
    [InlineData("no server")]
    public void What_is_not_the_whole_right_file_is_never_kept_and_the_message_tells_how_to_get_it(string fault)
    {
        var wanted = fault == "no server" ? file with { Address = $"{HandServer.Absent}/sarah.bin" } : file;
        var reading = files.Read(wanted);
        if (fault == "another edition")
            server.Next().Answer(200, "another voice");
        if (fault == "gone")
            server.Next().Answer(404, Content);
        if (fault == "half")
        {
            var request = server.Next();
            request.Begin(200, "the v", $"Content-Length: {Content.Length}");
            request.HangUp();
        }

        var mistake = Assert.Throws<Mistake>(() => stage.Await(reading));
        Assert.Contains(wanted.Address, mistake.Message);
        Assert.Contains(Kept, mistake.Message);
        Assert.False(File.Exists(Kept));
    }

    string Fetched()
    {
        var reading = files.Read(file);
        server.Next().Answer(200, Content);
        return Encoding.UTF8.GetString(stage.Await(reading));
    }
}
