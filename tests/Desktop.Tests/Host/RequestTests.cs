using Newtonsoft.Json.Linq;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.PermissionService;

namespace Pivran.Desktop.Tests;

public sealed class RequestTests : IDisposable
{
    readonly WholeProgram program = WholeProgram.Booted();

    Stage Stage => program.Stage;

    public void Dispose() => program.Dispose();

    [Fact]
    public void Every_request_is_answered_on_a_later_frame_even_a_broken_or_unknown_one()
    {
        (string Type, object? Payload, string Key, object Value)[] cases =
        [
            ("get_leave_contact_status", null, "haveLeaveContact", false),
            ("get_tutoring_params", null, "profile_age", 5),
            ("get_cashback_participant", null, "is_cashback_participant", true),
            ("has_submitted_claim_cashback_form", null, "status", "success"),
            ("get_remote_config_value", new { key = "home_ui_version" }, "value", "v2"),
            ("get_remote_config_value", new { key = "unheard_of" }, "status", "error"),
            ("get_remote_config_value", "no object", "status", "error"),
            ("request_notification_permission", new { check_only = true }, "can_ask", true),
            ("share_media", null, "status", "error"),
            ("open_app_settings", null, "opened", true),
            ("unheard_of", null, "status", "error"),
        ];

        foreach (var (type, payload, key, value) in cases)
        {
            var reply = Ask(type, payload);
            Assert.False(reply.IsCompleted);
            Assert.Equal((type, $"{value}"), (type, $"{Stage.Await(reply)[key]}"));
        }
    }

    [Fact]
    public void What_this_host_cannot_do_it_says_on_the_screen()
    {
        var reply = Ask("show_look_back");
        Stage.TapWhenThere("Yes");

        Assert.Equal("error", (string?)Stage.Await(reply)["status"]);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void Only_web_addresses_reach_the_browser()
    {
        string[] addresses =
            ["file:///etc/passwd", "/bin/sh", "javascript:alert(1)", "--help", "", "smb://a.test", "https://a.test/?tag=x y\"`"];

        foreach (var address in addresses)
            NativeBridgeHelper.Instance.OpenWebView(address, "");
        Stage.Until(() => Stage.CanTap("Held"));
        Stage.Tap("Held");
        Stage.Advance(1);
        Assert.Empty(program.OpenedOutside);
        program.Hold("Held");

        Assert.Equal(["https://a.test/?tag=x%20y%22%60"], program.OpenedOutside.Select(opened => opened.AbsoluteUri));
    }

    [Fact]
    public void Shared_things_are_kept_side_by_side_in_a_folder_that_is_shown()
    {
        var capture = Path.Combine(Stage.DataFolder, "capture.png");
        File.WriteAllText(capture, "picture");
        NativeBridgeHelper.Instance.ShareStory("1", "../The Hat", program.Server.Put("cover.jpg", "cover"u8.ToArray()));
        Stage.TapWhenThere("No");
        NativeBridgeHelper.Instance.ShareCashbackStreak(4);
        Stage.TapWhenThere("No");
        Stage.Await(Ask("share_media", new { mediaPath = capture, message = "" }));
        Stage.TapWhenThere("No");

        var shared = Stage.Await(Ask("share_media", new { mediaPath = capture, message = "Look!" }));
        Assert.Equal("success", (string?)shared["status"]);
        Stage.Until(() => Stage.CanTap("Yes"));
        Assert.Equal(SharedFolder.Location, Stage.Shown("Place").Require<Text>().Value);
        Stage.Tap("Yes");

        Assert.Equal(SharedFolder.Location, Assert.Single(program.OpenedOutside).LocalPath);
        Assert.Equal(
            [
                $"I read the story \"../The Hat\"!{Environment.NewLine}Its number: 1", "Look!", "My reading streak: 4",
                "cover", "picture", "picture",
            ],
            Directory.GetFiles(SharedFolder.Location).Select(File.ReadAllText).Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("gone.png")]
    [InlineData("preferences.json")]
    [InlineData("unreadable.png")]
    public void What_is_missing_or_no_picture_is_not_shared(string file)
    {
        Preferences.Save();

        // Linux opens this file, but cannot read it.
        if (OperatingSystem.IsLinux())
            File.CreateSymbolicLink(Path.Combine(Stage.DataFolder, "unreadable.png"), "/proc/self/mem");

        var reply = Stage.Await(Ask("share_media", new { mediaPath = Path.Combine(Stage.DataFolder, file), message = "Look!" }));

        Assert.Equal("error", (string?)reply["status"]);
        Assert.True(!Directory.Exists(SharedFolder.Location) || Directory.GetFiles(SharedFolder.Location) is []);
        Stage.TapWhenThere("Yes");
    }

    [Fact]
    public void A_refused_microphone_can_be_allowed_in_the_settings_and_stays_so()
    {
        static IPermissionService Service() =>
            SupportSystem.Require<IPermissionService>(SupportSystem.ServiceIDs.PermissionService);
        List<bool> answers = [];

        Service().RequestMicrophonePermission(answers.Add);
        Service().RequestMicrophonePermission(answers.Add);
        Stage.TapWhenThere("No");
        Assert.Equal([false, false], answers);
        Assert.Equal(AuthorizationStatus.Denied, Service().GetMicrophoneStatus());

        Service().OpenAppSettings();
        program.Hold("Held");
        Stage.TapWhenThere("microphone");
        program.Boot();

        Assert.Equal(AuthorizationStatus.Granted, Service().GetMicrophoneStatus());
        Assert.False(Permissions.Platform.IsGranted(Permissions.ReadMediaImages));
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("No", false)]
    public void Notifications_are_asked_for_once_and_after_a_no_the_settings_open(string button, bool granted)
    {
        var request = new { check_only = false, open_settings_if_blocked = true };
        var first = Ask("request_notification_permission", request);
        Stage.TapWhenThere(button);
        Assert.Equal(granted, (bool?)Stage.Await(first)["granted"]);

        var second = Stage.Await(Ask("request_notification_permission", request));
        Stage.Advance(1);

        Assert.Equal((granted, !granted), ((bool)second["granted"]!, (bool)second["opened_settings"]!));
        Assert.Equal(!granted, Stage.CanTap("Held"));
    }

    [Fact]
    public void The_message_log_holds_nothing_private_and_does_not_grow_for_ever()
    {
        string Written() => string.Concat(Directory.GetFiles(LogFile.Folder).Select(File.ReadAllText));

        FlutterHelper.Instance.SendToNative("push_event", new { title = "Niran and Mai write to mum@example.test" });
        Assert.Contains("\"type\":\"get_user\"", Written());
        Assert.Contains("*** and *** write to ***", Written());
        Assert.All([TestServer.Token, "Mai", "Niran"], secret => Assert.DoesNotContain(secret, Written()));

        Family.Keep(Family.Children[1] with { Name = "Bảo An" });
        FlutterHelper.Instance.SendToNative("push_event", new { title = "Bảo An reads" });
        Assert.Contains("\"*** reads", Written());

        for (var i = 0; i < 4 * LogFile.FullAtBytes / MessageLog.LongestMessage; i++)
            FlutterHelper.Instance.SendToNative("push_event", new { i, text = new string('-', 3 * MessageLog.LongestMessage) });
        FlutterHelper.Instance.SendToNative("tarnel_screen_view", new { screen_key = "the last" });

        Assert.InRange(Files.SizeOf(LogFile.Folder), LogFile.FullAtBytes, 2.1 * LogFile.FullAtBytes);
        Assert.Contains("the last", Written());
    }

    Task<JToken> Ask(string type, object? payload = null)
    {
        // A frame first, so that what the host awaits is hidden from the test runner.
        Stage.Step();
        var reply = new TaskCompletionSource<JToken>();
        FlutterHelper.Instance.SendToNative(type, payload, answer => reply.SetResult(answer!));
        return reply.Task;
    }
}
