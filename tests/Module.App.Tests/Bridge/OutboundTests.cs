using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Support.NativeBridge;

namespace Pivran.Tests.Bridge;

public sealed class OutboundTests : BridgeTest
{
    static NativeBridgeHelper Ask => NativeBridgeHelper.Instance;

    [Theory]
    [InlineData("get_user", "[]", "null")]
    [InlineData("get_user", "{'user_id':'seven'}", "null")]
    [InlineData("get_user", "{'user_id':'7','more':1}",
        "{'token':null,'user_id':7,'bg_music_visible':false,'show_look_back':false,'email':null}")]
    [InlineData("get_leave_contact_status", "{'timeUpdate':[]}", "{'haveLeaveContact':false,'mergePhone':'','timeUpdate':0}")]
    [InlineData("request_notification_permission", "null", "{'granted':false,'opened_settings':false,'can_ask':false}")]
    [InlineData("open_app_settings", "5", "{'opened':false}")]
    [InlineData("get_cashback_participant", "null", "{'is_cashback_participant':false}")]
    [InlineData("get_cashback_participant", "5", "null")]
    [InlineData("has_submitted_claim_cashback_form", "5", "false")]
    [InlineData("has_submitted_claim_cashback_form", "{'isBankInfoSubmitted':true}", "true")]
    public void Whatever_the_host_replies_the_caller_is_called_with_something_it_can_use(
        string type, string reply, string expected)
    {
        Host.Answer(type, JToken.Parse(reply));
        var answer = new TaskCompletionSource<object?>();
        Action request = type switch
        {
            "get_user" => () => Ask.GetUser(answer.SetResult),
            "get_leave_contact_status" => () => Ask.GetLeaveContactStatus(answer.SetResult),
            "request_notification_permission" => () => Ask.RequestNotificationPermission(answer.SetResult),
            "open_app_settings" => () => Ask.OpenAppSettings(answer.SetResult),
            "get_cashback_participant" => () => Ask.GetCashbackParticipant(answer.SetResult),
            _ => async () => answer.SetResult(await Ask.HasSubmittedClaimCashbackForm()),
        };
        request();

        Assert.Equal(expected, Json(stage.Await(answer.Task)));
    }

    [Fact]
    public void Only_web_pages_and_named_files_go_to_the_host()
    {
        Ask.OpenWebView("file:///etc/passwd", "A file");
        Ask.OpenWebView("https://example.test/offer?tag=two words", "Offer");
        Ask.ShareMedia("", "Nothing");
        Ask.ShareMedia("certificate.png");
        Ask.ShareStory("12", "The Moon", null);

        Assert.Equal(
            [
                "open_web_view False {'url':'https://example.test/offer?tag=two words','title':'Offer'}",
                "share_media False {'mediaPath':'certificate.png','message':''}",
                "share_story False {'Id':'12','Title':'The Moon','UrlImage':null}",
            ],
            Host.Received.Select(message => $"{message.type} {message.response} {Json(message.payload)}"));
    }

    [Fact]
    public void The_reply_to_the_claim_form_is_remembered()
    {
        Host.Answer("open_claim_cashback_form", new { status = "success", isBankInfoSubmitted = true });
        Ask.OpenClaimCashbackForm();
        stage.Step();

        Assert.True(CashbackData.HasSubmittedClaimCashbackForm);
    }
}
