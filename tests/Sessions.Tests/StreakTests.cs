using Pivran.Config;
using Pivran.Course;
using Pivran.Data.CashbackData;
using Pivran.Desktop;
using Pivran.Manager.Home;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>One story a day, for seven days.</summary>
public sealed class StreakTests() : StoryTest(withStreak: true)
{
    static PopupBase? Popup => PopupHelper.Instance.GetCurrentPopup();

    (string? Animation, string Days) Flame => (
        stage.Shown("StreakButton").GetInChildren<SkeletonGraphic>()!.CurrentAnimation,
        stage.Shown("StreakButton").GetInChildren<Text>()!.Value);

    [Fact]
    public void The_days_story_lights_the_flame_and_opens_its_popup_and_the_other_childs_stays_dark()
    {
        stage.TapWhenThere("StreakButton");
        ExpectPopup<PopupCashbackStreak>("Stories to read today: 1");
        stage.Tap("OpenDashboardButton");
        program.Hold("Held");
        Assert.Equal($"{program.Server.Address}/cash-back-dash?profile=1&course_id=205", $"{program.OpenedOutside[0]}");

        Download(WithGames);
        Assert.False(stage.CanTap("StreakButton") || stage.CanTap("ChallengeButton"));
        stage.Advance(2);
        stage.Tap("ReadButton");
        ReadToTheEnd();
        stage.TapWhenThere("BackButton");
        ExpectPopup<PopupCashbackStreak>("day 1 of your streak");
        Assert.Equal(("burning", "1"), Flame);
        stage.Tap("ShareButton");
        stage.TapWhenThere("No");
        Assert.Equal(1, (int?)program.Payloads("share_cashback_streak")[0]["streakCount"]);

        ChooseChild(1);
        Assert.Equal(("asleep", "0"), Flame);
        ChooseChild(0);
        Assert.Equal((("burning", "1"), null), (Flame, Popup));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_streak_that_cannot_be_counted_does_not_cost_the_story()
    {
        var story = Download(WithGames);
        _ = CashbackRepository.Instance;
        Refuse("CashbackDailyProgress");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();

        var database = stage.Database.WorkingPath;
        Runtime.Quit();

        using var closed = new SQLite.SQLiteConnection(database);
        Assert.Equal(1, closed.ExecuteScalar<int>("SELECT isListening FROM StoryProgress WHERE storyId = ?", story.Id));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_flame_that_was_still_to_be_lit_does_not_pass_to_the_next_child(bool hasBegunToKindle)
    {
        Read();
        if (hasBegunToKindle)
            GoHome();
        ChooseChild(1);

        Assert.Equal((("asleep", "0"), null), (Flame, Popup));
    }

    [Fact]
    public void A_flame_that_was_still_to_be_lit_when_the_window_was_closed_is_lit_at_the_next_start()
    {
        Read();
        program.Boot();
        ExpectPopup<PopupCashbackStreak>("day 1 of your streak");

        program.Boot();
        ArriveAtShelves();
        stage.Advance(4);
        Assert.Null(Popup);
    }

    [Fact]
    public void With_the_program_left_open_the_flame_sleeps_after_midnight_and_goes_out_after_a_day_without_reading()
    {
        Read();
        PassDays(1);
        GoHome();
        Assert.Equal(("asleep", "1"), Flame);

        PassDays(1);
        GoHome();
        stage.Tap("StreakButton");
        ExpectPopup<PopupCashbackStreak>("fell asleep after day 1");
        Assert.Equal((true, false), (stage.CanTap("OpenDashboardLongButton"), stage.CanTap("ShareButton")));
    }

    [Fact]
    public void A_home_left_open_overnight_shows_the_flame_of_the_new_day()
    {
        Read();
        GoHome();
        ExpectPopup<PopupCashbackStreak>("day 1 of your streak");
        stage.Tap("CloseButton");
        Assert.Equal(("burning", "1"), Flame);

        PassDays(1);
        stage.Step();
        Assert.Equal(("asleep", "1"), Flame);

        PassDays(1);
        stage.Step();
        Assert.Equal(("asleep", "0"), Flame);
    }

    [Fact]
    public void Seven_days_win_the_medal_which_outlasts_a_lost_streak()
    {
        for (var day = 1; day <= 7; day++)
        {
            PassDays(1);
            Read();
        }

        GoHome();
        ExpectPopup<PopupCashbackCompleted>("Well done, Mai!");
        stage.Tap("CloseButton");
        stage.Advance(0.5);
        Assert.Contains("cheer", Sounding);

        PassDays(1);
        Read();
        GoHome();
        ExpectPopup<PopupCashbackStreakCompleted>("8 days in a row");
        Assert.False(stage.CanTap("ShareButton"));
        stage.Tap("ClaimButton");
        stage.TapWhenThere("KeepMedal");
        stage.TapWhenThere("No");

        PassDays(2);
        GoHome();
        Assert.Equal(("burning", "8"), Flame);
        stage.Tap("StreakButton");
        ExpectPopup<PopupCashbackLoseStreakCompleted>("longest streak");
        Assert.Equal((true, false), (stage.CanTap("ShareButton"), stage.CanTap("ClaimButton")));
    }

    [Fact]
    public void An_ended_challenge_says_so_once_and_takes_the_flame_away()
    {
        CashbackData.IsEnded = true;
        GoHome();
        ExpectPopup<PopupCashbackEnded>("is over");
        stage.Tap("ConfirmButton");
        GoHome();
        stage.Advance(1);

        Assert.False(Popup is not null || stage.CanTap("StreakButton"));
    }

    static void Read() => CashbackStreakCalculator.CalculateAndUpdateStreak(1, StoryTask.Read, 4, 4);

    void PassDays(int days) => stage.UtcNow = stage.UtcNow.AddDays(days);

    void GoHome()
    {
        ObserverManager.TriggerEvent(new StateChannel(StateName.HomeStory, StateStatus.Start));
        stage.Until(() => stage.CanTap("ChallengeButton") || Popup is not null);
    }

    /// <summary>And waits longer than a flame takes to open its popup.</summary>
    void ChooseChild(int index)
    {
        program.Host.Choose(Family.Children[index]);
        stage.Until(() => UserData.ProfileID == Family.Child.Id && State == StateName.HomeStory && stage.CanTap("StreakButton"));
        stage.Advance(4);
    }

    void ExpectPopup<T>(string words) where T : PopupBase
    {
        stage.Until(() => Popup is T);
        stage.Advance(0.4);
        Assert.Contains(words, Popup!.Owner.Find("Content")!.Require<Text>().Value);
    }
}
