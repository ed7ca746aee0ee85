namespace Pivran.Tests.Services;

using Newtonsoft.Json.Linq;
using Pivran.Context;
using Pivran.Game.Helper;
using Pivran.Server;
using Pivran.Support.API;

public sealed class ApiTests : ServiceTest
{
    const string Sync = "api/v7/sync/sync-profile";
    const string Fine = """{"status":"SUCCESS","message":"ok","code":200,"data":{"n":1}}""";

    static Task<JObject?> SyncProfile() => APIHelper.Instance.GetAsync<JObject>(Service.App, Sync, new() { ["profile_id"] = 3 });

    static Task<JObject?> Get(string endpoint, bool isPriority = false) =>
        APIHelper.Instance.GetAsync<JObject>(Service.App, endpoint, null, isPriority);

    void SignIn(string? address = null, string token = TestServer.Token)
    {
        Start(address);
        PivranStoryContext.Initialize("40", "4", "linux", "1.0", "11", "my desk", "vi", token, "vn");
    }

    public static TheoryData<Fault, int> Bearable => new()
    {
        { new(Sync) { DelayMilliseconds = 100, BytesPerSecond = 600 }, 0 },
        { new(Sync) { Status = 503, Times = 2 }, 2 },
        { new(Sync) { CutAfterBytes = 10, Times = 2 }, 2 },
    };

    [Theory]
    [MemberData(nameof(Bearable))]
    public void A_slow_failing_or_cut_off_server_is_borne_and_the_call_reported_once(Fault fault, int retries)
    {
        SignIn();
        server.Faults.Add(fault);

        Assert.Equal("story", (string?)stage.Await(SyncProfile())!["current_model"]);
        Assert.Equal((retries + 1, retries), (Asked(Sync), LogLines("Thử lại lần")));
        var report = Assert.Single(stage.Host.Events("qz_api_call"))["custom_properties"]!;
        Assert.Equal($"/user/{Sync} get success 200",
            $"{report["api"]} {report["method"]} {report["response_status"]} {report["pv_status_code"]}");
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(500, 3)]
    [InlineData(429, 1)]
    [InlineData(404, 1)]
    public void Only_server_errors_are_tried_three_times_and_the_caller_gets_the_back_ends_words(int status, int attempts)
    {
        SignIn();
        server.Faults.Add(new(Sync) { Status = status });

        var error = Fails<ApiException>(SyncProfile());
        Assert.Equal((status, "The server was told to fail.", attempts), (error.StatusCode, error.Message, Asked(Sync)));
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void An_absent_server_is_tried_three_times()
    {
        SignIn(HandServer.Absent);

        Assert.Equal(0, Fails<ApiException>(SyncProfile()).StatusCode);
        Assert.Equal(2, LogLines("Thử lại lần"));
    }

    [Theory]
    [InlineData(200, """{"status":"fail","message":"No quota","code":4031}""", 4031, "No quota")]
    [InlineData(200, "null", -1, "Lỗi xử lý phía client: Phản hồi từ server không hợp lệ (null).")]
    [InlineData(200, "<html>Hotel login</html>", -1, "Lỗi xử lý phía client: ")]
    [InlineData(200, """{"status":"success","data":[1]}""", -1, "Lỗi xử lý phía client: ")]
    [InlineData(403, "Go away", 0, "Go away")]
    [InlineData(401, "", 0, "")]
    [InlineData(400, """{"data":"/Date(999999999999999)/"}""", 0, "{")]
    public void An_answer_that_is_no_success_fails_the_task(int status, string body, int code, string message)
    {
        SignIn(hand.Address);
        var call = Get("x");
        hand.Next().Answer(status, body);

        var error = Fails<ApiException>(call);
        Assert.Equal(code, error.StatusCode);
        Assert.StartsWith(message, error.Message);
    }

    [Fact]
    public void A_request_carries_the_context_its_own_parameters_and_its_body()
    {
        SignIn(hand.Address);
        _ = APIHelper.Instance.DeleteAsync<JObject>(
            Service.PlatformGo, "batch?a=1", new { ids = new[] { 5 } }, new() { ["b"] = "x&y", ["lang"] = "th", ["a"] = 2.5 });

        var request = hand.Next();
        Assert.Equal(
            "DELETE /platform_go/batch?a=2.5&app_id=40&device_type=4&os=linux&subversion=1.0&device_id=11"
            + "&info=my+desk&lang=th&b=x%26y",
            $"{request.Method} {request.Target}");
        Assert.Equal((TestServer.Token, "application/json"), (request.Headers["token"], request.Headers["Content-Type"]));
        Assert.Equal("""{"ids":[5]}""", request.Body);
    }

    [Fact]
    public void Without_a_token_there_is_no_header_and_a_call_before_the_host_does_no_lasting_harm()
    {
        Assert.Throws<InvalidOperationException>(() => { _ = Get("early"); });
        SignIn(hand.Address, token: "");
        _ = Get("x");

        Assert.DoesNotContain("token", hand.Next().Headers.Keys);
    }

    [Fact]
    public void Five_run_at_once_and_a_priority_call_overtakes_those_that_wait()
    {
        SignIn(hand.Address);
        for (var i = 0; i < 6; i++)
            _ = Get($"normal{i}");
        _ = Get("urgent", isPriority: true);
        var running = hand.Next(5);
        Assert.All(running, request => Assert.Matches("normal[0-4]", request.Target));

        running[0].Answer(200, Fine);
        Assert.Contains("urgent", hand.Next().Target);
        running[1].Answer(200, Fine);
        Assert.Contains("normal5", hand.Next().Target);
    }

    [Fact]
    public void Callbacks_that_throw_and_requests_that_cannot_be_sent_cost_no_slot()
    {
        SignIn();
        var circle = new List<object>();
        circle.Add(circle);
        InfoRequest?[] requests =
            [null, new("no address", ApiHttpMethod.GET), new(server.Address, ApiHttpMethod.POST, Body: circle)];
        var told = 0;
        requests = [.. requests, new(server.Address, ApiHttpMethod.GET)];
        foreach (var info in requests.SelectMany(info => Enumerable.Repeat(info, 5)))
            Running<APIService>().RequestAPI(new(info, false, Throw, Throw));

        Assert.NotNull(stage.Await(SyncProfile()));
        stage.Until(() => told == 20);

        void Throw(string? _) => throw new InvalidOperationException($"Callback {++told}");
    }

    [Fact]
    public void Neither_the_log_nor_another_host_learns_the_token_or_the_family()
    {
        SignIn(hand.Address);
        using var stranger = new HandServer(stage);
        var call = APIHelper.Instance.PostAsync<JObject>(Service.App, "update", new { email = "mum@example.test" });
        hand.Next().Answer(500, """{"message":"mum@example.test is busy"}""");
        hand.Next().Answer(302, "", $"Location: {stranger.Address}/");
        var abroad = stranger.Next();
        abroad.Answer(200, $$$"""{"status":"success","data":{"name":"Bảo Ngọc","token":"{{{TestServer.Token}}}"}}""");
        stage.Await(call);
        APIService.LogCurl("POST", "u", new Dictionary<string, string> { ["Token"] = TestServer.Token },
            new { email = "mum@example.test" });

        Assert.DoesNotContain("token", abroad.Headers.Keys);
        Assert.All([TestServer.Token, "mum@", "Bảo Ngọc"], secret => Assert.Equal(0, LogLines(secret)));
    }

    [Theory]
    [InlineData(Key.T, "Current Model: story")]
    [InlineData(Key.R, "Raw API response test completed successfully!")]
    [InlineData(Key.D, "DefaultStoryCurrentLevel: 4")]
    [InlineData(Key.S, "SyncedProfilesCount: 0")]
    public void The_developers_keys_tell_what_the_server_and_the_sync_know(Key key, string line)
    {
        SignIn(hand.Address);
        new SceneObject("Trial").Add<Test>();
        stage.Step();
        InputQueue.Key(key);
        if (key is Key.T or Key.R)
            hand.Next().Answer(200, """{"status":"success","data":{"current_model":"story"}}""");

        stage.Until(() => LogLines(line) > 0);
        stage.ExpectNoErrors();
    }
}
