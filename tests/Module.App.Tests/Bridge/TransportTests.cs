using Newtonsoft.Json.Linq;
using Pivran.Support.NativeBridge;

namespace Pivran.Tests.Bridge;

public sealed class TransportTests : BridgeTest
{
    static FlutterHelper Bridge => FlutterHelper.Instance;

    [Fact]
    public void Messages_and_requests_share_one_count_and_a_reply_keeps_the_hosts_id()
    {
        Bridge.SendToNative("audio_book", new { id = 5, title = (string?)null });
        Bridge.SendToNative("host-9", "verify_story", true);
        Bridge.SendToNative("share_media", null, _ => { });
        Bridge.SendToNative("get_context", null);

        Assert.Equal(
            [
                """{"id":"1","type":"audio_book","response":false,"payload":{"id":5,"title":null}}""",
                """{"id":"host-9","type":"verify_story","response":false,"payload":true}""",
                """{"id":"2","type":"share_media","response":true,"payload":null}""",
                """{"id":"3","type":"get_context","response":true,"payload":null}""",
            ],
            Host.Texts);
    }

    [Fact]
    public void A_reply_is_known_by_its_id_alone_and_only_once_even_if_its_callback_fails()
    {
        List<string> heard = [];
        Bridge.RegisterNativeRequest("other", payload => heard.Add($"handler {payload}"));
        Bridge.SendToNative("ask", null, payload =>
        {
            heard.Add($"callback {payload}");
            throw new InvalidOperationException();
        });
        NativeAPI.SendToTarnel("""{"id":1,"type":"other","payload":"2026-03-10T09:00:00Z"}""");
        NativeAPI.SendToTarnel("""{"id":"1","type":"other","payload":2}""");
        stage.Step();

        Assert.Equal(["callback 2026-03-10T09:00:00Z", "handler 2"], heard);
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void Handlers_that_must_reply_shut_out_the_plain_ones_and_changes_count_from_the_next_message()
    {
        List<string> heard = [];
        void Plain(JToken? _)
        {
            heard.Add("plain");
            Bridge.UnregisterNativeRequest("news", Plain);
        }

        void Replying(string id, JToken? _) => heard.Add(id);

        Bridge.RegisterNativeRequest("news", Plain);
        Bridge.RegisterNativeRequest("news", Plain);
        Bridge.RegisterNativeRequestWithResponse("news", Replying);
        stage.HostSends("news");
        Bridge.UnregisterNativeRequestWithResponse("news", Replying);
        stage.HostSends("news");
        stage.HostSends("news");

        Assert.Equal(["host-1", "plain", "plain"], heard);
    }

    [Theory]
    [InlineData("")]
    [InlineData("not json")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{'id':{},'type':'tarnel_visible'}")]
    [InlineData("{'payload':{'visible':true}}")]
    [InlineData("{'type':'tarnel_visible','payload':{'visible':'perhaps'}}")]
    [InlineData("{'type':'app_status','payload':{}}")]
    public void A_broken_message_costs_one_error_line_and_the_next_is_handled(string text)
    {
        NativeAPI.SendToTarnel(text);
        stage.HostSends("tarnel_visible", new { visible = true });

        Assert.Single(stage.Errors);
        Assert.True(Bridge.IsTarnelVisible);
    }

    [Fact]
    public void Fronts_that_were_used_too_early_work_once_the_service_is_there()
    {
        stage.Restart();
        NativeBridgeHelper.Instance.ShowQRScan();
        Bridge.SendToNative("show_look_back", null);
        Assert.False(stage.Await(NativeBridgeHelper.Instance.HasSubmittedClaimCashbackForm()));
        Assert.Empty(Host.Received);

        stage.StartServices();
        NativeBridgeHelper.Instance.ShowQRScan();
        Bridge.SendToNative("show_look_back", null);
        Assert.Equal(2, Host.Received.Count);
    }
}
