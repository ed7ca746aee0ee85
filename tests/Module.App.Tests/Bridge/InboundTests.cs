using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Context;
using Pivran.Course;
using Pivran.Model;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Events;
using Pivran.User;
using static Pivran.Config.StaticStorage;

namespace Pivran.Tests.Bridge;

public sealed class InboundTests : BridgeTest
{
    [Fact]
    public void Another_account_inherits_neither_the_address_nor_the_token_of_the_last()
    {
        var users = new SceneObject("Users").Add<UserManager>();
        stage.HostSends("change_user", new { user_id = 7, token = "first", email = "a@example.test" });
        Assert.False(users.HasUserChanged());

        stage.HostSends("change_user", new { user_id = 7, token = "renewed" });
        Assert.Equal("a@example.test", UserData.User.Email);

        var changes = stage.Hear<UserChangedEvent>();
        stage.HostSends("change_user", new { user_id = 8, token = "second" });
        Assert.Equal(("", "second", true), (UserData.User.Email, PivranStoryContext.AuthToken, users.HasUserChanged()));
        Assert.Equal([new UserChangedEvent(7, 8, "second")], changes);
    }

    [Fact]
    public void Another_child_makes_each_tab_reload_once_and_a_new_avatar_does_not()
    {
        var profiles = new SceneObject("Profiles").Add<ProfileManager>();
        var updates = stage.Hear<ProfileUpdateEvent>();
        stage.HostSends("update_profile", new { id = 3, name = "An", avatar_path = "fox.png", child_age = 6 });
        Assert.Equal([new ProfileUpdateEvent(3, "An", "fox.png")], updates);
        Assert.False(profiles.HasProfileChanged(ProfileManager.STATE_STORY));

        FlutterToTarnelHandlers.HandleChangeProfile(JToken.Parse("{id:4}"));
        profiles.MarkRefreshed(ProfileManager.STATE_STORY);
        Assert.Equal([false, true, false], new[] { "Story", "Video", "Home" }.Select(profiles.HasProfileChanged));
    }

    [Fact]
    public void During_the_boot_requests_to_go_somewhere_are_only_noted_and_the_last_one_counts()
    {
        var requests = stage.Hear<StateChannel>();
        UserData.UpdateUser("token", 7, null);
        stage.HostSends("open_tarnel", new { destination = "home_video" });
        stage.HostSends("open_story", new { shareStoryId = 9 });
        stage.HostSends("deep_link", new { deepLinkType = "reading_challenge" });
        stage.HostSends("open_story_ai", new { id = "first" });
        stage.HostSends("open_story_ai", new { id = "second" });
        Assert.Empty(requests);
        Assert.Equal(("home_video", 9), (DeepLinkStorage.PendingDestination, DeepLinkStorage.ShareStoryId));

        Assert.True(FlutterToTarnelHandlers.TryOpenPendingAIGenStory());
        Assert.False(FlutterToTarnelHandlers.TryOpenPendingAIGenStory());
        Assert.True(requests is [{ StateName: StateName.AIGenStoryDetail, Data: AIGenStory { Id: "second", UserId: "7" } }]);
    }

    [Fact]
    public void Only_a_user_whom_the_host_sent_to_the_videos_reports_the_remote_tag()
    {
        ABTestHomeVideoConfig.SetCachedRcValue("B");
        FlutterToTarnelHandlers.AcceptDestination("home_video", isFreshNavigation: false);
        Assert.Equal("Baseline", ABTestHomeVideoConfig.ResolveTag());

        DeepLinkStorage.IsSystemInitialized = true;
        stage.HostSends("open_tarnel", new { destination = "home_video" });
        Assert.Equal("B", ABTestHomeVideoConfig.ResolveTag());

        stage.HostSends("change_user", new { user_id = 8 });
        Assert.Equal("Baseline", ABTestHomeVideoConfig.ResolveTag());
    }

    [Fact]
    public void A_report_on_an_AI_story_arrives_with_its_dates_as_written_and_its_cause_without_the_message()
    {
        var reports = stage.Hear<AIGenStoryProgressEvent>();
        stage.HostSends("update_story_progress", new { userId = "7", storyId = "s", status = "queued" });
        stage.HostSends("update_story_progress", new
        {
            userId = "7",
            storyId = "s",
            status = "failed",
            progress = 40,
            storyInfo = new { id = "s", status = "processing", createdAt = "2026-03-10T09:00:00.000Z" },
            error = new { message = "Too dark", code = "E1", imageIndex = 0 },
        });

        Assert.True(reports[0] is { Status: AIGenStoryProgressStatus.Processing, FailureCause: "", Story.Id: "s" });
        Assert.True(reports[1] is { Status: AIGenStoryProgressStatus.Failed, FailureCause: "code=E1 imageIndex=0" });
        Assert.True(reports[1].Story is { UserId: "7", Status: "failed", CreatedAt: "2026-03-10T09:00:00.000Z" });
    }

    [Fact]
    public void Settings_take_effect_at_once()
    {
        List<bool> debug = [];
        UserData.DebugModeSet += debug.Add;
        stage.HostSends("update_language", new { languageId = "th" });
        stage.HostSends("update_debug", new { isDebug = true });
        stage.HostSends("orientation", new { orientation = "Portrait" });
        stage.HostSends("change_config_content", new { popupTutoring = new { button = new { th = "ตกลง" } } });
        stage.HostSends("app_status", new { status = "UNFOCUS" });

        Assert.Equal(
            ("th", ScreenOrientation.Portrait, 0), (Languages.Selected.Code, RequestedOrientation.Value, Clock.TimeScale));
        Assert.Equal("th", PivranStoryContext.Language);
        Assert.Equal([true], debug);
        Assert.Equal(
            "{'PopupTutoring':{'Banner':{},'Button':{'th':'ตกลง'}},'ButtonTutoring':{'Button':{},'Title':{},'Detail':{}}}",
            Json(UserData.ConfigContent));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_the_files_that_the_host_names_only_those_of_known_popups_are_read_and_none_is_logged(bool asText)
    {
        var updates = stage.Hear<PopupFileConfigUpdatedEvent>();
        var path = Path.Combine(stage.DataFolder, "email.json");
        File.WriteAllText(path, "{'cta':{'vi':'Gửi'}}");
        var files = new { popup_select_email = path, other = "no such file" };
        stage.HostSends("get_config_content_popup", asText ? Json(files) : files);

        Assert.Equal("Gửi", PopupFileConfigData.Current.PopupSelectEmail!.cta_button!["vi"]);
        Assert.Single(updates);
        Assert.DoesNotContain(stage.Logged, entry => entry.Text.Contains("Gửi"));
        stage.ExpectNoErrors();
    }
}
