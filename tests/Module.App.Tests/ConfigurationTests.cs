using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Context;
using Pivran.Data.Models;
using Pivran.Game.Model.ContextApp;
using Pivran.Support.NativeBridge.Models;
using Pivran.User;

namespace Pivran.Tests.App;

public sealed class ConfigurationTests : IDisposable
{
    static readonly CashbackRules ThreeADay = new() { StoriesRequired = 3, StreakRequired = 30 };

    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static void SignIn(string context = "{}", int profileId = 3) => UserData.Initialize(
        new("token", 7, true, false), new(profileId, "An", ""),
        new ContextAppModel(JsonConvert.DeserializeObject<GetContextResponse>(context)));

    [Theory]
    [InlineData("prod", "https://live/app/ https://live/platformgo/ https://live/report/ wss://speech/ws/v3")]
    [InlineData("stg", "https://dev-api/user/ https://dev-app/platform_go/ https://dev-app/repost/ wss://speech/ws/v3")]
    public void The_first_boot_chooses_the_servers_for_the_whole_run(string environment, string bases)
    {
        (ServerSettings.DevApiHost, ServerSettings.DevAppHost) = ("dev-api", "dev-app");
        (ServerSettings.LiveAppHost, ServerSettings.SpeechHost) = ("live", "speech");
        SignIn($"{{environment:'{environment}'}}");
        SignIn(environment == "prod" ? "{}" : "{environment:'prod'}");

        Assert.Equal(
            bases.Split(' ').ToList(),
            [EnvironmentConfig.ApiBaseUrl, EnvironmentConfig.PlatformGo, EnvironmentConfig.ReportApi,
                EnvironmentConfig.WebSocketUrl]);
    }

    [Theory]
    [InlineData("{languageId:'th'}", "th", "th")]
    [InlineData("{languageId:'Vi'}", "en", "Vi")]
    [InlineData("{}", "vi", "vi")]
    public void An_unknown_language_shows_English_and_still_reaches_the_server_as_it_came(
        string context, string shown, string sent)
    {
        SignIn(context);

        Assert.Equal((shown, sent, ""), (Languages.Selected.Code, PivranStoryContext.Language, PivranStoryContext.DeviceID));
    }

    [Fact]
    public void The_accounts_age_is_in_whole_days_and_survives_an_update_without_a_time()
    {
        UserData.UpdateProfile(3, "An", "", 5, stage.UtcNow.AddHours(-36).ToUnixTimeSeconds());
        UserData.UpdateProfile(3, "An", "", 5, 0);
        Assert.Equal(1, UserData.Profile.AccountAgeDays);

        UserData.UpdateProfile(3, "An", "", 5, stage.UtcNow.ToUnixTimeMilliseconds());
        Assert.Equal(0, UserData.Profile.AccountAgeDays);
    }

    [Theory]
    [InlineData(" * ", "1 2 3 4 5 6")]
    [InlineData("EVERY: 3", "3 6")]
    [InlineData("1, 3,,3, 10,", "1 3")]
    [InlineData("every:0", "")]
    [InlineData("every:", "")]
    [InlineData("1,a,3", "")]
    [InlineData("0,2", "")]
    [InlineData(",", "")]
    [InlineData(null, "")]
    public void Feedback_is_asked_at_the_milestones_and_never_after_a_text_that_cannot_be_read(string? text, string reads)
    {
        AIGenStoryFeedbackConfig.SetIsEnabled(true);
        AIGenStoryFeedbackConfig.SetMilestones("2");
        AIGenStoryFeedbackConfig.SetMilestones(text);

        Assert.Equal(reads, string.Join(' ', Enumerable.Range(0, 7).Where(AIGenStoryFeedbackConfig.IsMilestone)));
        Assert.Equal(reads != "", AIGenStoryFeedbackConfig.IsEnabled);
    }

    [Theory]
    [InlineData("[{id:'a',text:{vi:'Vui',TH:'สนุก'}}, {id:'b',text:{en:'Long',vi:'Dài'}}, {id:'c',text:{th:'',en:'Sad'}}]",
        "สนุก Dài Sad")]
    [InlineData("[null, {id:'',text:'x'}, {id:'a',text:''}, {id:'b',text:5}, {id:'c',text:'Kept'}]", "Kept")]
    [InlineData("[{id:'a',text:'Fine'}, {id:'b',text:{th:[]}}]", "")]
    [InlineData("null", "")]
    public void Reasons_speak_the_childs_language_where_they_can(string json, string texts)
    {
        Languages.Select("th");
        AIGenStoryFeedbackConfig.SetReasons(json);

        Assert.Equal(texts, string.Join(' ', AIGenStoryFeedbackConfig.Reasons.Select(reason => reason.GetText())));
    }

    [Theory]
    [InlineData(40, 3, 4, 0)]
    [InlineData(40, 2, 0, 0)]
    [InlineData(5 * 24 * 60, 3, 0, 0)]
    [InlineData(9, 2, 4, 2)]
    public void A_new_day_ends_the_streak_only_when_yesterday_fell_short(int minutesAgo, int stories, int streak, int today)
    {
        stage.UtcNow = new DateTimeOffset(2026, 3, 10, 0, 10, 0, TimeSpan.Zero);
        CashbackData.Initialize(true, ThreeADay, new CashbackStreak
        {
            CurrentStreak = 4, MaxStreak = 4, StoriesCompletedToday = stories,
            LastUpdatedTimestamp = stage.UtcNow.AddMinutes(-minutesAgo).ToUnixTimeSeconds(),
        });

        var record = CashbackData.Streak!;
        Assert.Equal((streak, today, 4), (record.CurrentStreak, record.StoriesCompletedToday, record.MaxStreak));
        Assert.Equal(today == 0, Preferences.Has("cashback_streak"));
    }

    [Fact]
    public void One_childs_streak_and_popups_are_never_taken_for_anothers()
    {
        SignIn(profileId: 3);
        CashbackData.Initialize(true, ThreeADay, new CashbackStreak { StoriesCompletedToday = 3 });
        CashbackData.SaveStreakToStorage(CashbackData.Streak!);
        CashbackData.MarkEndedPopupAsShown();

        SignIn(profileId: 4);
        Assert.Equal(
            (null, false, false), (CashbackData.Streak, CashbackData.IsTaskCompletedToday, CashbackData.HasShownEndedPopup()));

        SignIn(profileId: 3);
        Assert.Equal((true, true), (CashbackData.IsTaskCompletedToday, CashbackData.HasShownEndedPopup()));
    }

    [Theory]
    [InlineData("http://m/a//", "/x.ogg", "http://m/a/x.ogg", "http://m/a/x.ogg")]
    [InlineData("", "x.ogg", "x.ogg", "/x.ogg")]
    [InlineData("http://m/a", null, "", "")]
    public void A_base_and_a_path_meet_in_one_slash(string baseUrl, string? path, string audio, string game)
    {
        CourseInstallConfig.Initialize(new() { AudioUrl = baseUrl, PathGameBundle = baseUrl });

        Assert.Equal((audio, game), (CourseInstallConfig.GetFullAudioUrl(path), CourseInstallConfig.GetFullGameBundleUrl(path)));
    }

    [Fact]
    public void Stored_keys_of_the_default_course_carry_no_id()
    {
        Assert.Equal(
            ["CourseInstall_version", "/zips/course_install/", "CourseInstall_version_207", "/zips/course_install_207/"],
            StaticStorage.CourseInstall.COURSE_IDS.SelectMany(id =>
                new[] { StaticStorage.CourseInstall.GetCourseVersionKey(id), StaticStorage.CourseInstall.GetRelativePath(id) }));
    }
}
