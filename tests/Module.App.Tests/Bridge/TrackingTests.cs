using Pivran.Config;
using Pivran.Model.EventTracking;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;

namespace Pivran.Tests.Bridge;

public sealed class TrackingTests : BridgeTest
{
    static EventTrackingHelper Events => EventTrackingHelper.Instance;

    TrackableButton PlayButton(string attributes = "") => stage.OpenText($"""
        <Canvas>
          <Panel name="PlayButton" size="300" with="Button TrackableButton" {attributes}>
            <Text name="Label" value=" Go "/>
          </Panel>
        </Canvas>
        """).GetInChildren<TrackableButton>()!;

    [Fact]
    public void Learning_events_have_a_stream_of_their_own_and_every_event_names_its_targets()
    {
        Events.PushEventViewSearchScreen();
        Assert.Equal(
            "{'stream_name':'app_event_xq','event_name':'qz_view_search_screen'," +
            "'semantic_properties':{'action':null,'label':null,'value':null}," +
            "'custom_properties':{},'is_push_airbridge':true,'is_push_kinesis':false}",
            LastPayload);

        Events.PushEventLearnStart(
            LearnSource.SearchNoKeyWord, LessonType.Stories, "2", null, "5", null, (StoryType)6, 8, 205,
            EventTrackingType.Kinesis);
        Assert.Equal(
            "{'stream_name':'dev_app_event','event_name':'qz_learn_start'," +
            "'semantic_properties':{'action':null,'label':'search_no_keyword','value':null}," +
            "'custom_properties':{'lesson_type':'stories','level_id':'2','category_id':'null','lesson_id':'5','item_id':null," +
            "'total':8,'course_id':205,'tag_test_home_video':'Baseline','story_type_id':'6'}," +
            "'is_push_airbridge':false,'is_push_kinesis':true}",
            LastPayload);

        EnvironmentConfig.Initialize(Config.Environment.Live);
        Assert.Equal(
            ["app_event", "app_event_xq"],
            new[] { "QZ_LEARN", "qz_learn_story_download" }.Select(TarnelToFlutterAPI.GetStreamNameForEvent));
    }

    public static TheoryData<string?, string> Comments => new()
    {
        { null, "" },
        { " call 0912345678 or 12345678 ", "call  or 12345678" },
        { new string('a', 250), new string('a', 200) },
        { new string('a', 199) + "😀", new string('a', 199) },
    };

    [Theory]
    [MemberData(nameof(Comments))]
    public void Feedback_leaves_without_telephone_numbers_and_without_half_an_emoji(string? comment, string sent)
    {
        Events.PushEventAIGenStoryFeedbackSubmit("good", ["fun", "", "long"], ["long"], comment, 1, 3, 2, null);

        Assert.Equal(
            $"{{'prompt_no':1,'read_count':3,'epoch':2,'story_id':'','verdict':'good'," +
            $"'reason_fun':false,'reason_long':true,'comment':'{sent}'}}",
            Json(Host.Received[^1].payload!["custom_properties"]));
    }

    [Fact]
    public void The_tutorial_video_is_reported_by_quarters()
    {
        foreach (var percent in new[] { 0, 1, 24, 25, 49, 50, 74, 75, 76 })
            Events.PushEventAIGenStoryTutorialVideo("home", isFinished: percent == 76, percent, 1, false);

        Assert.Equal(
            "0 1_24 1_24 25_49 25_49 50_74 50_74 75_99 finished",
            string.Join(' ', Host.Payloads("push_event").Select(payload => payload["semantic_properties"]!["action"])));
    }

    [Theory]
    [InlineData("PlayButton", "tarnel_button_play")]
    [InlineData("Button (1)", "tarnel_button_(1)")]
    [InlineData("Btn_AI", "tarnel_button_btn__a_i")]
    [InlineData("Button", "tarnel_button_button")]
    [InlineData(null, "tarnel_button_unknown")]
    public void Keys_are_made_from_names(string? name, string key) =>
        Assert.Equal(key, ScreenKeyHelper.GetDefaultButtonElementId(name));

    [Fact]
    public void A_tap_is_reported_with_its_screen_and_its_outcome_once_under_the_same_id()
    {
        var button = PlayButton("trackActionDuration='true'");
        button.OnClick += () => TarnelTrackingContext.SetScreenKey("story");
        TarnelTrackingContext.SetScreenKey("home");
        TarnelTrackingContext.SetScreenKey("home");
        stage.Tap("PlayButton");
        button.ReportFail("");
        button.ReportSuccess();

        var id = (string?)Host.Received[1].payload!["action_id"];
        Assert.Equal(
            [
                "{'screen_key':'home'}",
                $"{{'screen_key':'home','element_id':'tarnel_button_play','element_label':'Go','action_id':'{id}'}}",
                "{'screen_key':'story'}",
                $"{{'action_id':'{id}','error_message':'Unknown error'," +
                "'screen_key':'home','element_id':'tarnel_button_play','element_label':'Go'}",
            ],
            Host.Received.Select(message => Json(message.payload)));
    }

    [Fact]
    public void A_button_whose_text_is_translated_after_it_has_woken_still_reports_its_label()
    {
        Languages.Select("en");
        stage.OpenText("""
            <Canvas>
              <Panel name="Again" size="300" with="Button TrackableButton"><Text localize="common.retry"/></Panel>
            </Canvas>
            """);
        stage.Tap("Again");

        Assert.Equal("Try again", (string?)Assert.Single(Host.Payloads("tarnel_screen_click"))["element_label"]);
    }

    [Fact]
    public void A_host_that_fails_interrupts_nobody()
    {
        var taps = 0;
        PlayButton().OnClick += () => taps++;
        NativeAPI.Host = new BrokenHost();
        TarnelTrackingContext.SetScreenKey("home");
        Events.PushEventViewSearchScreen();
        TarnelOperationTracker.Start("content_open", "story", "1");
        stage.Tap("PlayButton");

        Assert.Equal(1, taps);
        stage.ExpectLogged("[TarnelOperation] start content_open failed: Gone");
    }

    [Fact]
    public void An_operation_started_again_is_abandoned_after_the_new_start_and_each_ends_once()
    {
        TarnelOperationTracker.Start("content_download", "story", "5");
        stage.Await(Worker.Run(() => TarnelOperationTracker.Start("content_download", "story", "5")));
        TarnelOperationTracker.Succeed("content_download", "story", "5", 1024);
        TarnelOperationTracker.Fail("content_download", "story", "5", "error", "download_failed");
        stage.Step();

        Assert.Equal(
            ["start story_5 ", "start story_5 ", "fail story_5 restarted", "succeed story_5 "],
            Host.Received.Select(message =>
                $"{message.type!.Split('_')[^1]} {message.payload!["operation_key"]} {message.payload["error_message"]}"));
        Assert.Equal(
            "{'operation':'content_download','operation_key':'story_5','content_type':null,'content_id':null,'story_id':null," +
            "'size_bytes':1024,'failure_reason':null,'error_message':null,'failed_step':null,'progress':-1.0,'extra_json':null}",
            LastPayload);
    }

    sealed class BrokenHost : IHost
    {
        public void Receive(string message) => throw new IOException("Gone");
    }
}
