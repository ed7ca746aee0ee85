using Pivran.Course;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;
using Pivran.Support;
using Pivran.Support.Cheat;
using Pivran.Support.Email;
using Pivran.Support.Tutoring;
using Pivran.UI.Lesson;
using Pivran.User;

namespace Pivran.Desktop.Tests;

/// <summary>What opens by itself, and only by the grown-ups' switches.</summary>
public sealed class PromotionTests : IDisposable
{
    readonly WholeProgram program = new();

    public PromotionTests() => FamilySwitch.Classic.IsOn = true;

    Stage Stage => program.Stage;

    static PopupBase? Popup => PopupHelper.Instance.GetCurrentPopup();

    string Refusal => Stage.Shown("ErrorMessageText").Require<Text>().Value;

    public void Dispose() => program.Dispose();

    [Theory, InlineData("vi"), InlineData("th"), InlineData("en")]
    public void A_fresh_start_promotes_nothing_and_asks_for_nothing(string language)
    {
        Boot(language);
        Stage.Advance(40);
        FinishAFilmAndVisitTheAudioBooks();
        Stage.Advance(2);

        Assert.Null(Popup);
        Assert.False(Stage.CanTap("TutoringButton") || Stage.CanTap("QaButton"));
        Stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("vi", "/pivrantutoring_appxq_2", "home_screen_QZ_stories")]
    [InlineData("th", "/pivrantutoring_appxq_th", "th_home_screen_QZ_stories")]
    public void Look_back_comes_first_then_tutoring_with_its_page_and_its_bubble(string language, string path, string home)
    {
        Boot(language, FamilySwitch.LookBack, FamilySwitch.Tutoring);
        Expect<PopupLookBack>();
        Stage.Tap("CloseButton");
        Expect<PopupTutoring>();
        Stage.Tap("ConfirmButton");
        program.Hold("Held");

        var page = program.OpenedOutside[0];
        Assert.Equal($"{path}?utm_source=App&utm_campain=40&utm_content={home}&utm_medium=QZ2&userType=Paid&profile_age=5"
            + $"&user_id={UserData.UserID}&profile_id=1&tag_name_01=&tag_name_02=&tag_name_03=", page.PathAndQuery);
        Assert.Contains("is a sample", Stage.Await(new HttpCall(HttpMethod.Get, page).Send()).Response!.Text);

        Stage.Until(() => World.Find<TutoringTooltipView>() is not null && Stage.CanTap("TutoringButton"));
        Stage.Tap("TutoringButton");
        program.Hold("Held");
        Stage.Until(() => program.OpenedOutside.Count == 2 && !TooltipHelper.Instance.IsTooltipActive());
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void An_open_look_back_goes_with_its_child_and_the_next_one_gets_their_own()
    {
        Boot("en", FamilySwitch.LookBack);
        foreach (var child in new[] { Family.Child, Family.Children[1], Family.Child })
        {
            program.Host.Choose(child);
            Stage.Until(() => UserData.ProfileID == child.Id);
            Stage.Until(() => Popup is PopupLookBack && Stage.CanTap("CloseButton"));
            Assert.Contains(child.Name, Stage.Shown("Description").Require<Text>().Value);
        }
    }

    [Fact]
    public void Tutoring_rests_three_days_and_gives_up_after_the_third_time()
    {
        Boot("vi", FamilySwitch.Tutoring);
        for (var showing = 1; showing <= 3; showing++)
        {
            Expect<PopupTutoring>();
            Stage.Tap("CloseButton");
            Stage.TapWhenThere("Veil");
            Stage.Advance(1);
            ComeBackAfter(TimeSpan.FromHours(71));
            Stage.Until(() => Stage.Logged.Count(entry => entry.Text.Contains("No eligible popups")) == 2 * showing);
            Assert.Null(Popup);
            ComeBackAfter(TimeSpan.FromHours(1));
        }

        Stage.Until(() => Stage.Logged.Count(entry => entry.Text.Contains("No eligible popups")) == 7);
        Assert.Null(Popup);
    }

    [Fact]
    public void The_tutoring_icon_follows_the_language_and_the_switch()
    {
        Family.Destination = "home_audiobook";
        Boot("en", FamilySwitch.Tutoring);
        Assert.False(Stage.CanTap("TutoringButton"));

        program.Host.ChooseLanguage("th");
        Stage.Until(() => Stage.CanTap("TutoringButton"));

        program.Host.Turn(FamilySwitch.Tutoring, false);
        Stage.Step(5);
        Stage.Until(() => Stage.CanTap("StoriesTab"));
        Assert.False(Stage.CanTap("TutoringButton"));
    }

    [Fact]
    public void The_email_popup_refuses_bad_addresses_takes_a_good_one_and_stays_away()
    {
        Boot("th", FamilySwitch.Email);
        FinishAFilmAndVisitTheAudioBooks();
        Expect<PopupSelectEmail>();

        Submit("mai.example.com");
        Assert.DoesNotContain(Stage.Logged, entry => entry.Text.Contains("update-info"));
        Submit("m ai@example.com");
        Stage.Until(() => Refusal != "");
        program.Server.Faults.Add(new("update-info") { HangUp = true });
        Submit("mai@example.com");
        Stage.Until(() => Refusal == Languages.Read("email.not_sent"));
        program.Server.Faults.Clear();
        Stage.Shown("EmailInputField").Require<TextField>().Value = " mai@example.com ";
        Stage.Tap("EmailInputField");
        Stage.PressKey(Key.Enter);
        Stage.Until(() => Stage.CanTap("ButtonSuccess"));
        Stage.Tap("ButtonSuccess");
        Stage.Until(() => Popup is null);
        Assert.DoesNotContain(program.Payloads("push_event"), report => $"{report["event_name"]}" == "mx_remove_popup_email");
        Assert.DoesNotContain(Stage.Logged, entry => entry.Text.Contains("mai@example.com"));

        Stage.UtcNow += TimeSpan.FromDays(1);
        program.Boot();
        FinishAFilmAndVisitTheAudioBooks();
        Stage.ExpectLogged("user already has email");
    }

    [Fact]
    public void An_account_is_asked_once_a_day_and_twice_in_all()
    {
        List<bool> asked = [];
        foreach (var days in new[] { 0, 0, 1, 1 })
        {
            Stage.UtcNow += TimeSpan.FromDays(days);
            SelectEmailPopupPolicy.OnActivityCompleted();
            asked.Add(SelectEmailPopupPolicy.ShouldShow());
            if (asked[^1])
                SelectEmailPopupPolicy.OnPopupWillShow();
        }

        Assert.Equal([true, false, true, false], asked);
    }

    [Fact]
    public void Every_item_of_the_QA_menu_runs_and_its_switches_go_off_with_it()
    {
        Family.Destination = "home_audiobook";
        Boot("vi", FamilySwitch.Qa, FamilySwitch.Tutoring);
        Stage.TapWhenThere("QaButton");
        var items = 0;
        foreach (var category in Stage.Shown("Categories").Children)
        {
            Stage.Tap(category);
            Stage.Step();
            foreach (var item in Stage.Shown("Items").Children)
            {
                Stage.Tap(item);
                items++;
                if (item.Name is "TryShowPopupNow" or "ShowSelectEmail")
                {
                    Stage.TapWhenThere("CloseButton");
                    Stage.Until(() => Popup is null);
                }
                Stage.Advance(0.5);
            }
        }

        Assert.Equal(21, items);
        Assert.True(CheatSystem.CheckValue(CheatSystem.KEY_OPEN_LESSON));
        Assert.Contains(Stage.Shown("Console").GetAllInChildren<Text>(), line => line.Value.Contains("Mock config"));
        Stage.ExpectNoErrors();

        program.Host.Turn(FamilySwitch.Qa, false);
        Stage.Until(() => !CheatSystem.CheckValue(CheatSystem.KEY_OPEN_LESSON));
        Assert.Empty(World.FindAll<LogConsole>());
    }

    void Boot(string language, params FamilySwitch[] features)
    {
        Family.Language = language;
        foreach (var feature in features)
            feature.IsOn = true;
        program.Boot();
    }

    void Expect<T>() => Stage.Until(() => Popup is T && Stage.CanTap("CloseButton"), what: typeof(T).Name);

    void Visit(string destination, StateName state)
    {
        Stage.Await(program.Host.GoTo(destination));
        Stage.ExpectAppState(state);
        Stage.Until(() => Popup is not null || Stage.CanTap("LessonsTab"));
    }

    void ComeBackAfter(TimeSpan time)
    {
        Visit("home_audiobook", StateName.HomeAudioBook);
        Stage.UtcNow += time;
        Visit("home_story", StateName.HomeStory);
    }

    void FinishAFilmAndVisitTheAudioBooks()
    {
        Visit("home_video", StateName.HomeVideo);
        SyncEventManager.Instance.TriggerLessonCompleted("1", FeatureType.Video, "1");
        Visit("home_audiobook", StateName.HomeAudioBook);
    }

    void Submit(string address)
    {
        Stage.Shown("EmailInputField").Require<TextField>().Value = address;
        Stage.Tap("SubmitButton");
    }
}
