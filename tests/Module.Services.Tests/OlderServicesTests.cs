using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Support;
using Pivran.Support.Addressable;

namespace Pivran.Tests.Services;

public sealed class OlderServicesTests : ServiceTest
{
    readonly List<string> heard = [];

    public OlderServicesTests() => Start();

    static DownloadService Downloads => Running<DownloadService>();

    static GameService Games => Running<GameService>();

    ItemDownload Job(string url, string name, string extract = "") => new()
    {
        info_item = new(url, Local(name), extract),
        successCallback = _ => heard.Add($"{name} done"),
        errorCallback = _ => heard.Add($"{name} failed"),
        extractSuccessCallback = _ => heard.Add($"{name} unpacked"),
    };

    void Settle() => stage.Until(() => !PendingWork.Any);

    void Ask(string endPoint) => new ApiRequest(eApiModule.PlatformGO, eApiVersion.v1, endPoint, HttpMethod.Get, null,
        (succeeded, _) => heard.Add($"{succeeded}"), () => heard.Add("error")).SendRequest();

    [Theory]
    [InlineData(200, """{"status":"success","code":200,"data":{}}""", "True")]
    [InlineData(200, """{"status":"FAIL","code":200}""", "False")]
    [InlineData(200, """{"status":"success"}""", "False")]
    [InlineData(200, "null", "error")]
    [InlineData(200, "<html>", "error")]
    [InlineData(200, """{"data":{"day":"/Date(999999999999999)/"}}""", "error")]
    [InlineData(500, """{"status":"success","code":200}""", "error")]
    public void The_older_api_sorts_its_answers(int status, string body, string expected)
    {
        ServerSettings.UseServer(hand.Address);
        Ask("get_game_bundle");
        var request = hand.Next();
        request.Answer(status, body);
        Settle();

        Assert.Equal([expected], heard);
        Assert.Equal(
            "/platform_go/api/v1/get_game_bundle?app_id=2&device_id=&os=&info=&device_type=4&subversion=1.0.0&", request.Target);
        Assert.Equal(["Host"], request.Headers.Keys);
    }

    [Fact]
    public void The_older_api_starts_one_request_a_frame_and_five_at_most()
    {
        ServerSettings.UseServer(hand.Address);
        for (var i = 0; i < 7; i++)
            Ask($"{i}");
        stage.Step(2);
        Assert.Equal(2, LogLines("]Request: "));
        stage.Step(10);
        Assert.Equal(5, LogLines("]Request: "));

        hand.Next(5)[0].Answer(404);
        Assert.Contains("/v1/5?", hand.Next().Target);
    }

    [Fact]
    public void Jobs_for_one_address_share_a_transfer_and_a_marked_file_is_served_from_disk()
    {
        var url = server.Put("a.zip", Zip(("inside", [1])));
        Files.Write(Local("a"), "left by a killed run");
        Downloads.DownLoadFileInBackGround(Job(url, "a", Local("out")));
        Downloads.DownLoadFilePriority(Job(url, "b"));
        Settle();
        Assert.Equal(["a done", "b done", "a unpacked", "b unpacked"], heard);

        Start();
        Downloads.DownLoadFileInBackGround(Job(url, "a", Local("again")));
        Assert.True(File.Exists(Local("again/inside")));
        Assert.Equal(1, Asked("a.zip"));
    }

    [Fact]
    public void Only_a_request_without_an_answer_is_tried_four_times()
    {
        var cut = server.Put("cut", Noise(5000));
        server.Faults.Add(new("cut") { CutAfterBytes = 100 });
        server.Faults.Add(new("busy") { Status = 503 });
        var failed = (List<InfoItemReturn>)CallbackOf<object>(done => Downloads.DownLoadListFilePriority(new()
        {
            items =
            [
                new(cut, Local("a")), new(server.Url("busy"), Local("b")),
                new("nonsense", Local("c")), new(server.Put("ok", [1]), Local("d")),
            ],
            errorCallback = done,
        }));

        Assert.Equal((3, 4, 1), (failed.Count, Asked("cut"), Asked("busy")));
        Assert.Equal([Local("d")], Directory.GetFiles(Local("")));
    }

    [Fact]
    public void Without_a_network_priority_jobs_hear_of_it_and_all_wait_for_a_later_pass()
    {
        Device.IsNetworkReachable = false;
        Downloads.DownLoadFileInBackGround(Job(server.Put("calm", [1]), "calm"));
        Downloads.DownLoadFilePriority(Job(server.Put("urgent", [1]), "urgent"));
        Assert.Equal(["urgent failed"], heard);

        Device.IsNetworkReachable = true;
        ServerSettings.ProbeUrls = [HandServer.Absent, server.Address];
        Downloads.DownLoadFileInBackGround(Job(server.Put("third", [1]), "third"));
        Settle();
        Assert.Equal(["calm done", "third done", "urgent done", "urgent failed"], heard.Order());
    }

    [Fact]
    public void The_sixteenth_job_starts_after_the_first_has_ended()
    {
        Downloads.DownLoadListFileInBackGround(
            new() { items = [.. Enumerable.Range(0, 16).Select(i => new InfoItem($"{hand.Address}/{i}", Local($"{i}")))] });
        var running = hand.Next(15);
        Assert.Equal(15, LogLines("[Vandrel]Download: "));

        running[0].Answer(404);
        Assert.Equal("/15", hand.Next().Target);
    }

    [Fact]
    public void An_asset_comes_out_of_a_bundle_that_is_fetched_only_once()
    {
        var url = server.Put("words", AssetContainer.Pack("words", [("star.txt", Bytes("twinkle"))]));
        var bundles = Running<AssetbundleService>();
        TextAsset? Read(string address, string name) => stage.Await(bundles.ResourceGetAssetInBundle<TextAsset>(
            "words", "ui/icons/star", Local(name), address, _ => heard.Add("fetched"), _ => heard.Add("failed")));

        Assert.Equal(["twinkle", "twinkle"], [Read(url, "words")!.Text, Read(url, "words")!.Text]);
        Assert.All([Read("", "a"), Read(server.Url("lost"), "b"), Read(server.Put("junk", [1]), "c")], Assert.Null);
        Assert.Equal(["fetched", "failed", "failed", "fetched"], heard);
    }

    [Fact]
    public void A_game_is_fetched_again_when_its_version_changes_under_the_same_path_or_its_files_have_gone()
    {
        Assert.Throws<InvalidOperationException>(() => Games.DownloadGameBundle(7, null));
        foreach (var version in (string[])["1", "1", "2"])
        {
            Start();
            ListGame(version, "game.zip");
            Assert.True(CallbackOf<bool>(done => Games.DownloadGameBundle(7, done)));
            Assert.True(CallbackOf<bool>(done => Games.LoadGameCatalogs(7, done)));
            Assert.Equal(version, Catalogue.LoadNow<TextAsset>("Seven/version")!.Text);
        }

        Assert.Equal(2, Asked("game.zip"));
        Files.Delete(AddressableService.GameFolder);
        Assert.True(CallbackOf<bool>(done => Games.DownloadGameBundle(7, done)));
        Assert.Equal(3, Asked("game.zip"));
    }

    [Theory]
    [InlineData("lost.zip")]
    [InlineData("junk.zip")]
    [InlineData("../../preferences.json")]
    public void A_game_that_cannot_be_had_calls_back_false(string path)
    {
        server.Put("g/android/junk.zip", Noise(100));
        ListGame("1", path);

        Assert.False(CallbackOf<bool>(done => Games.DownloadGameBundle(7, done)));
        Assert.False(CallbackOf<bool>(done => Games.LoadGameCatalogs(7, done)));
        Assert.Equal(0, Asked("preferences"));
    }

    void ListGame(string subversion, string path)
    {
        var catalogue = new CatalogueFile([new("seven.bundle", IsGroup: false, ["Seven/version.txt"])]);
        server.Put("g/android/game.zip", Zip(
            ($"catalog_7_{subversion}.json", Bytes(catalogue.ToJson())),
            ("seven.bundle", AssetContainer.Pack("seven", [("Seven/version.txt", Bytes(subversion))]))));

        ServerSettings.LegacyPlatformUrl = hand.Address;
        Games.GetGameConfig();
        var data = new { game_bundle = new[] { new { game_id = 7, subversion, path } }, path_download = server.Url("g") };
        hand.Next().Answer(200, JsonConvert.SerializeObject(new { code = 200, data }));
        Settle();
    }
}
