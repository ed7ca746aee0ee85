using System.IO.Compression;
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Context;
using Pivran.Course;
using Pivran.Diagnostics;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Loading;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.User;
using static Pivran.Config.StaticStorage;
using static Pivran.Course.StateName;

namespace Pivran.Tests.App;

public sealed class BootTests : AppTest
{
    readonly TestServer server = TestServer.Empty();

    CheckUpdateDataState Update => (CheckUpdateDataState)stage.App.currentState!;

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    void Boot(string? destination = "home_story")
    {
        Start(server);
        stage.OpenModule(destination);
        AwaitEndsOfLoading(1);
    }

    void AwaitEndsOfLoading(int count) => stage.Until(() => Loading("succeed").Count == count);

    List<JToken> Loading(string outcome) =>
        Host.Payloads($"tarnel_operation_{outcome}").FindAll(payload => (string?)payload["operation"] == "tarnel_loading");

    static JObject Extra(JToken operation) => JObject.Parse((string)operation["extra_json"]!);

    void TapWhenShown(string button)
    {
        stage.Until(() => stage.CanTap(button));
        stage.Advance(0.4);
        stage.Tap(button);
        stage.Step(2);
    }

    void ServeAssetGroups()
    {
        stage.PackageManifest("1", [.. AddressableHelper.RequiredGroups]);
        foreach (var group in AddressableHelper.RequiredGroups)
        {
            var bytes = new MemoryStream();
            using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
                zip.CreateEntry($"{group}_assets");
            server.Put($"groups/{group}.zip", bytes.ToArray());
        }
    }

    /// <summary>Holds the update in a first step of the test's own, each run of which ends when the test says so.</summary>
    List<TaskCompletionSource<bool>> HoldFirstStep()
    {
        List<TaskCompletionSource<bool>> runs = [];
        stage.ExpectAppState(CheckUpdateData);
        Update.Steps[0] = new(UpdateStep.InitializeSystem, 10, () =>
        {
            runs.Add(new());
            return runs[^1].Task;
        });
        stage.Until(() => runs.Count == 1);
        return runs;
    }

    [Fact]
    public void A_first_start_downloads_its_groups_moves_the_bar_through_the_steps_and_opens_the_hosts_destination()
    {
        ServeAssetGroups();
        Start(server);
        List<float> bar = [];
        SupportSystem.Get<LoadingScreenService>()!.OnProgressUpdated += bar.Add;
        stage.OpenModule("home_audiobook");
        stage.ExpectAppState(CheckUpdateData);
        var steps = Update.Steps;
        Assert.True(LoadingSceneHelper.Instance.IsVisible());
        AwaitEndsOfLoading(1);

        Assert.Equal(HomeAudioBook, Current);
        Assert.False(LoadingSceneHelper.Instance.IsVisible());
        Assert.Equal([.. steps.Select(step => step.Percent / 100f), 1], bar);
        Assert.Equal(
            ["get_config_content", "get_user", "get_profile", "get_context", .. Enumerable.Repeat("get_remote_config_value", 12)],
            Host.Received.Where(message => message.response).Select(message => message.type).Take(16));
        Assert.Equal("""{"user_changed":false}""", (string?)Assert.Single(Loading("start"))["extra_json"]);
        Assert.Equal(steps.Count + 1, Extra(Loading("succeed")[0]).Count);
        Assert.NotNull(Extra(Loading("succeed")[0])["step_update_ai_gen_story_data_ms"]);
        Assert.Single(Host.Events("qz_view_loading_screen"));
        Assert.Single(Host.Events("qz_loading_screen_success"));
        Assert.Empty(Loading("fail"));
        Assert.Equal(
            (ScriptedHost.ChildName, "11", "en"), (UserData.ProfileName, PivranStoryContext.DeviceID, Languages.Selected.Code));
        Assert.DoesNotContain(AddressableHelper.RequiredGroups.Except(["video"]), AddressableHelper.Instance.IsNeedDownload);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_first_start_goes_on_while_another_window_has_the_focus()
    {
        ServeAssetGroups();
        Start(server);
        AppVisibilityState.StopTime(true);
        stage.OpenModule();

        AwaitEndsOfLoading(1);
        Assert.Equal(0, Clock.TimeScale);
    }

    [Fact]
    public void What_the_build_packs_is_enough_to_show_the_loading_screen_and_the_popup_before_any_download()
    {
        using var library = TestServer.WithLibrary();
        library.Faults.Add(new("groups/") { Status = 404 });
        stage.UsePackagedAssets();
        Start(library);
        stage.OpenModule();
        stage.Until(() => LoadingSceneHelper.Instance.IsVisible() && PopupHelper.Instance.HasActivePopup());

        library.Faults.Clear();
        TapWhenShown("RetryButton");
        stage.ExpectAppState(HomeStoryV2);
    }

    [Fact]
    public void Without_a_destination_the_loading_screen_stays_until_the_host_names_one()
    {
        Boot(destination: null);
        Assert.Equal((CheckUpdateData, true), (Current, LoadingSceneHelper.Instance.IsVisible()));

        stage.HostSends("open_tarnel", new { destination = "HOME_STORY" });
        Assert.Equal(CheckUpdateData, Current);

        stage.HostSends("open_tarnel", new { destination = "ai_gen_story_home" });
        Assert.Equal((HomeStoryV2, "home_story"), (Current, DeepLinkStorage.LastDestination));
        Assert.False(LoadingSceneHelper.Instance.IsVisible());
    }

    [Fact]
    public void Another_child_boots_again_with_a_new_lesson_map_and_returns_to_the_last_destination()
    {
        Boot("map_lesson");
        var changes = stage.Hear<ProfileChangedEvent>();
        Host.Answer("get_profile", new { id = 4, name = "Somchai" });
        stage.HostSends("change_profile", new { id = 4, name = "Somchai", level_id = 2 });
        AwaitEndsOfLoading(2);

        Assert.Equal(["enter HomeLesson", "exit HomeLesson", "destroy HomeLesson", "enter HomeLesson"], visits);
        Assert.Equal([new ProfileChangedEvent(3, 4, "Somchai", "")], changes);
        Assert.Equal(2, Preferences.GetInt("story_current_local_level_id_4"));
    }

    [Fact]
    public void The_loading_screen_covers_a_new_boot_from_its_first_frame_and_goes_when_the_host_opens_a_home_instead()
    {
        Boot();
        Host.Answers.Remove("get_user");
        stage.HostSends("change_profile", new { id = 4, name = "Somchai" });
        Assert.Equal((GetDataFlutter, true), (Current, LoadingSceneHelper.Instance.IsVisible()));

        stage.HostSends("open_tarnel", new { destination = "home_video" });
        Assert.Equal((HomeVideoV2, false), (Current, LoadingSceneHelper.Instance.IsVisible()));
    }

    [Fact]
    public void A_message_that_follows_a_change_of_profile_does_not_overtake_it()
    {
        Boot();
        Host.Answers.Remove("get_user");
        Host.Send("change_profile", new { id = 4, name = "Somchai" });
        Host.Send("update_profile", new { id = 4, name = "Somchai", child_age = 6 });
        stage.Step(3);

        Assert.Equal((4, 6), (UserData.ProfileID, UserData.Profile.ChildAge));
    }

    [Fact]
    public void A_profile_that_comes_before_the_module_is_ready_waits_for_it()
    {
        ServerSettings.UseServer(server.Address);
        ServeAssetGroups();
        NativeAPI.Host = Host;
        ModuleScene.Load().Forget();
        stage.Until(() => World.Find<CourseFSMSystem>()?.CurrentStateName == CheckInitSystem);
        SupportSystem.Get<NativeBridgeService>()!.SendToTarnel("""{"type":"change_profile","payload":{"id":3}}""");
        Assert.Equal(0, UserData.ProfileID);
        AwaitEndsOfLoading(1);

        Assert.Equal(["get_config_content", "get_user"], Host.Received.Select(message => message.type).Take(2));
    }

    [Fact]
    public void A_Malay_child_reads_English_where_Malay_is_missing_and_not_Vietnamese()
    {
        Host.Context["languageId"] = "ms";
        Boot();

        Assert.Equal("Oops, no connection!", Languages.Read("trouble.NoConnection.title"));
    }

    [Fact]
    public void A_deep_link_to_the_reading_challenge_boots_again_and_ends_there()
    {
        Boot();
        stage.HostSends("deep_link", new { deepLinkType = "reading_challenge" });
        AwaitEndsOfLoading(2);

        Assert.Equal(ReadingChallenge, Current);

        stage.HostSends("deep_link", new { deepLinkType = "elsewhere" });
        AwaitEndsOfLoading(3);
        Assert.NotEqual(ReadingChallenge, Current);
    }

    [Fact]
    public void A_course_that_is_updated_by_a_later_boot_replaces_what_the_homes_have_loaded()
    {
        server.Publish(new() { Stories = [new(1, "Fox")] });
        Boot();
        var course = World.Find<CourseDependency>()!;
        DataStory Story() => stage.Await(course.CourseDataManager.StoryRepository
            .GetStoriesByPageAsync(ScriptedHost.ProfileId, page: null, pageSize: null)).Single();
        var old = Story();
        course.ProfileManager.MarkRefreshed(ProfileManager.STATE_STORY);

        stage.HostSends("deep_link", new { deepLinkType = "elsewhere" });
        AwaitEndsOfLoading(2);
        Assert.Same(old, Story());

        server.Publish(new() { Stories = [new(1, "Red fox")] });
        stage.HostSends("deep_link", new { deepLinkType = "elsewhere" });
        AwaitEndsOfLoading(3);

        Assert.Equal("Red fox", Story().Title);
        Assert.True(course.ProfileManager.HasProfileChanged(ProfileManager.STATE_STORY));
    }

    [Fact]
    public void Two_profiles_in_quick_succession_end_in_one_update()
    {
        Start(server);
        stage.OpenModule();
        stage.ExpectAppState(GetDataFlutter);
        stage.OpenModule();
        AwaitEndsOfLoading(1);
        stage.Advance(2);

        Assert.Single(Loading("start"));
        Assert.Equal(["enter HomeStoryV2"], visits);
    }

    [Fact]
    public void Without_a_device_id_the_boot_waits_for_one_and_later_ones_do_not_throw_the_child_back()
    {
        Host.Context.Remove("deviceId");
        Start(server);
        for (var boots = 0; boots < 2; boots++)
        {
            stage.OpenModule();
            stage.Advance(1);
        }

        stage.HostSends("update_device_id", "no object");
        Assert.Equal(GetDataFlutter, Current);

        stage.HostSends("update_device_id", new { deviceId = 5 });
        AwaitEndsOfLoading(1);
        stage.HostSends("update_device_id", new { deviceId = 6 });
        stage.Advance(1);

        Assert.Single(Loading("start"));
        Assert.Contains("device_id=5&", server.Requests.First(request => request.Path.Contains("sync-profile")).Query);
    }

    [Theory]
    [InlineData("get_user", "nothing")]
    [InlineData("get_profile", "an empty record")]
    [InlineData("get_context", "an empty record")]
    [InlineData("get_context", "no word")]
    [InlineData("get_config_content", "no word")]
    public void A_host_that_answers_with_nothing_is_told_of_and_asked_again(string request, string answer)
    {
        var right = Host.Answers[request];
        if (answer == "no word")
            Host.Answers.Remove(request);
        else
            Host.Answer(request, answer == "nothing" ? null : new { });
        Start(server);
        if (request != "get_config_content")
            stage.OpenModule();
        stage.Until(() => stage.CanTap("RetryButton"));
        Assert.Equal(Trouble.HostSilent, World.Find<TroubleView>()!.Shown);

        Host.Answers[request] = right;
        TapWhenShown("RetryButton");
        if (request == "get_config_content")
        {
            stage.Advance(HostPatience.Seconds + 1);
            Assert.False(PopupHelper.Instance.HasActivePopup());
            stage.OpenModule();
        }

        AwaitEndsOfLoading(1);
        Assert.Equal(HomeStoryV2, Current);
    }

    [Fact]
    public void Later_boots_of_the_new_account_forget_nothing()
    {
        Boot();
        stage.HostSends("change_user", new { user_id = 8, token = "second-token" });
        stage.HostSends("change_user", new { user_id = ScriptedHost.UserId, token = ScriptedHost.Token });
        stage.OpenModule(profileId: 4);
        AwaitEndsOfLoading(2);
        stage.HostSends("update_story_progress", new { userId = $"{ScriptedHost.UserId}", storyId = "a", status = "processing" });

        stage.OpenModule(profileId: 5);
        AwaitEndsOfLoading(3);

        Assert.True(AIGenStoryProgressManager.IsAnyStoryGenerating);
    }

    [Theory]
    [InlineData("get_user")]
    [InlineData("get_context")]
    [InlineData("update_device_id")]
    public void A_host_that_answers_late_takes_its_error_popup_away(string late)
    {
        var answer = Host.Answers.GetValueOrDefault(late);
        Host.Answers.Remove(late);
        if (answer is null)
            Host.Context.Remove("deviceId");
        Start(server);
        stage.OpenModule();
        stage.Until(() => stage.CanTap("RetryButton"));

        if (answer is null)
            stage.HostSends(late, new { deviceId = 5 });
        else
            Host.Reply(Host.Received.Last(message => message.type == late), answer(null));

        AwaitEndsOfLoading(1);
        stage.Advance(1);
        Assert.Equal((HomeStoryV2, false), (Current, PopupHelper.Instance.HasActivePopup()));
    }

    [Fact]
    public void A_failed_step_is_reported_and_the_popups_button_goes_on_from_that_step()
    {
        server.Faults.Add(new("sync-profile") { Status = 503 });
        Start(server);
        stage.OpenModule();
        stage.Until(() => Loading("fail").Count == 1);
        var failure = Loading("fail")[0];
        Assert.Equal(
            ("step_failed", "sync_profile_data", 0.25f),
            ((string?)failure["error_message"], (string?)failure["failed_step"], (float)failure["progress"]!));

        server.Faults.Clear();
        TapWhenShown("RetryButton");
        AwaitEndsOfLoading(1);

        Assert.Equal("sync_profile_data", (string?)Extra(Loading("start")[1])["retry_from_step"]);
        Assert.Equal("step_sync_profile_data_ms", Extra(Loading("succeed")[0]).Properties().First().Name);
        Assert.Equal((HomeStoryV2, false), (Current, PopupHelper.Instance.HasActivePopup()));
    }

    [Fact]
    public void The_popup_of_a_failed_step_comes_back_when_it_was_only_closed()
    {
        server.Faults.Add(new("sync-profile") { Status = 503 });
        Start(server);
        stage.OpenModule();
        for (var closings = 0; closings < 2; closings++)
        {
            TapWhenShown("CloseButton");
            Assert.False(PopupHelper.Instance.HasActivePopup());
        }

        Assert.Equal((1, 1), (Loading("start").Count, Loading("fail").Count));
        server.Faults.Clear();
        TapWhenShown("RetryButton");
        AwaitEndsOfLoading(1);
        stage.Advance(10);

        Assert.Equal((false, 2), (PopupHelper.Instance.HasActivePopup(), Loading("start").Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_connection_the_popups_cross_leads_to_what_an_earlier_boot_has_stored(bool restarts)
    {
        server.Publish(new() { Stories = [new(1, "Fox")] });
        Boot();
        server.Faults.Add(new("") { Status = 503 });
        if (restarts)
        {
            stage.Restart();
            Start(server);
        }

        // Another child has not been synced in this run, so two steps fail: one cross is enough for both.
        Host.Answer("get_profile", new { id = 4, name = "Somchai" });
        stage.OpenModule();
        TapWhenShown("CloseButton");
        stage.ExpectAppState(HomeStoryV2);
        Assert.Equal("Fox", stage.Await(World.Find<CourseDependency>()!.CourseDataManager.StoryRepository
            .GetStoriesByPageAsync(4, page: null, pageSize: null)).Single().Title);

        // Without them the covers on this device are not found.
        Assert.StartsWith(server.Address, CourseInstallConfig.StoryThumbBaseURL);
        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    [Theory]
    [InlineData("sync-profile")]
    [InlineData("groups/story")]
    public void A_new_boot_takes_the_error_popup_of_the_old_one_away(string failing)
    {
        ServeAssetGroups();
        server.Faults.Add(new(failing) { Status = 404 });
        Start(server);
        stage.OpenModule();
        stage.Until(PopupHelper.Instance.HasActivePopup);

        server.Faults.Clear();
        stage.OpenModule();
        AwaitEndsOfLoading(1);
        stage.Advance(10);

        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    [Fact]
    public void From_the_downloads_that_a_boot_ended_at_the_way_back_leads_to_the_stories()
    {
        Boot("home_downloaded");
        Request(HomeDownloaded, StateStatus.Finish);

        Assert.Equal(HomeStoryV2, Current);
    }

    [Theory]
    [InlineData("RetryButton")]
    [InlineData("CloseButton")]
    public void Groups_that_fail_to_download_never_leave_the_child_without_a_way_on(string firstTap)
    {
        ServeAssetGroups();
        server.Faults.Add(new("groups/popup") { Status = 404 });
        server.Faults.Add(new("groups/story") { Status = 404 });
        Start(server);
        stage.OpenModule();
        stage.Until(PopupHelper.Instance.HasActivePopup);
        stage.Advance(10);
        Assert.Equal(0, PopupHelper.Instance.GetPopupQueueCount());

        server.Faults.Clear();
        TapWhenShown(firstTap);
        if (firstTap == "CloseButton")
            TapWhenShown("RetryButton");

        stage.ExpectAppState(HomeStoryV2);
    }

    [Fact]
    public void A_step_that_fails_after_the_state_was_left_opens_no_popup()
    {
        Start(server);
        stage.OpenModule();
        var runs = HoldFirstStep();
        stage.HostSends("downloaded_screen");
        runs[0].SetResult(false);
        stage.Advance(1);

        Assert.Equal((HomeDownloaded, false), (Current, PopupHelper.Instance.HasActivePopup()));
        Assert.Equal("exit_state", (string?)Assert.Single(Loading("fail"))["error_message"]);
    }

    [Fact]
    public void The_popup_of_a_failed_step_does_not_follow_the_child_out_of_the_boot()
    {
        server.Faults.Add(new("sync-profile") { Status = 503 });
        Start(server);
        stage.OpenModule();
        stage.Until(() => Loading("fail").Count == 1);
        stage.HostSends("downloaded_screen");

        // One that was opening just then takes a moment to close.
        stage.Advance(0.5);
        stage.Stepped += () => Assert.False(PopupHelper.Instance.IsBusy());
        stage.Advance(1);
    }

    [Fact]
    public void A_new_boot_waits_for_the_running_step_of_the_old_one_and_is_not_moved_on_by_it()
    {
        Start(server);
        stage.OpenModule();
        var runs = HoldFirstStep();
        stage.OpenModule();
        stage.Advance(1);
        Assert.Single(runs);

        runs[0].SetResult(true);
        stage.Advance(1);
        Assert.Equal((2, CheckUpdateData), (runs.Count, Current));

        runs[1].SetResult(true);
        AwaitEndsOfLoading(1);
        Assert.Single(visits, "enter HomeStoryV2");
    }

    [Fact]
    public void The_boot_of_another_account_forgets_the_AI_stories_that_were_being_made()
    {
        Boot();
        stage.HostSends("change_user", new { user_id = ScriptedHost.UserId, token = ScriptedHost.Token });
        stage.HostSends("update_story_progress", new { userId = $"{ScriptedHost.UserId}", storyId = "a", status = "processing" });
        Assert.True(AIGenStoryProgressManager.IsAnyStoryGenerating);

        stage.HostSends("change_user", new { user_id = 8, token = "second-token" });
        stage.OpenModule(profileId: 4);
        stage.Until(() => Loading("start").Count == 2);

        Assert.False(AIGenStoryProgressManager.IsAnyStoryGenerating);
    }

    [Fact]
    public void Neither_the_log_nor_the_journal_holds_a_token_an_address_or_a_childs_name()
    {
        Boot();
        stage.HostSends("update_profile", new { id = 3, name = ScriptedHost.ChildName });
        stage.HostSends("update_story_progress",
            new { storyInfo = new { profileName = "Little Brother", title = $"{ScriptedHost.ChildName} and the Moon" } });
        stage.HostSends("change_user", new { user_id = 8, token = "second-token", email = "second@example.test" });
        NativeAPI.SendToTarnel("""{"type":"change_user","payload":{"token":"cut-off-token""");
        stage.HostSends("change_user", """{"token": "quoted-token"}""");
        stage.HostSends("open_story_ai", new { storyUrl = "https://example.test/a.zip?access_token=signed-token&v=1" });
        UserData.UpdateUserEmail("third@example.test");
        stage.Step();

        var journal = File.ReadAllText(DiagnosticsJournal.FilePath);
        var written = string.Join('\n', stage.Logged.Select(entry => entry.Text)) + journal;
        Assert.Contains("\"Kind\":\"crash\"", journal);
        Assert.All(
            [ScriptedHost.Token, "-token", "@example.test", ScriptedHost.ChildName, "Little Brother"],
            secret => Assert.DoesNotContain(secret, written));
    }
}
