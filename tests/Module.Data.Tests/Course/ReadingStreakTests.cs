using Pivran.Config;
using Pivran.Course;
using Pivran.Data.CashbackData;
using Pivran.Data.Models;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.CashbackCampaign;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Model.EventTracking;
using Pivran.Server;
using static Pivran.Data.CashbackData.CashbackStreakCalculator;
using StoryActivity = Pivran.Data.Models.ORM.StoryActivity;

namespace Pivran.Tests.Course;

/// <summary>By the server's rules a day needs one story, read to its end.</summary>
public sealed class ReadingStreakTests : SignedInTest
{
    public ReadingStreakTests()
    {
        stage.UtcNow = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);
        stage.Host.Answer("get_cashback_participant", new { is_cashback_participant = true });
        stage.Host.Answer("has_submitted_claim_cashback_form", new { isBankInfoSubmitted = false });
    }

    static (int Current, int Previous, int Max, int Today) Streak => CashbackData.Streak is { } streak
        ? (streak.CurrentStreak, streak.PreviousStreak, streak.MaxStreak, streak.StoriesCompletedToday)
        : throw new InvalidOperationException("There is no streak.");

    [Fact]
    public void A_family_that_does_not_take_part_asks_nothing_and_counts_nothing()
    {
        stage.Host.Answer("get_cashback_participant", new { is_cashback_participant = false });
        Refresh();
        Finish(1);

        Assert.Empty(server.Requests);
        Assert.False(CashbackData.IsInitialized || stage.Database.TableExists("CashbackDailyProgress"));
    }

    [Fact]
    public void The_streak_rises_once_when_the_days_goal_is_met_and_a_story_counts_once()
    {
        Refresh();
        CashbackData.Rules!.StoriesRequired = 2;
        var cheers = stage.Hear<StreakJustBecameActiveEvent>();

        Finish(1, 1);
        Assert.Equal(((0, 0, 0, 1), 0), (Streak, cheers.Count));
        Finish(2, 3);
        Assert.Equal(((1, 0, 1, 3), 1), (Streak, cheers.Count));

        Restart();
        Refresh();
        Assert.Equal((1, 0, 1, 3), Streak);
    }

    [Fact]
    public void A_story_that_could_not_be_stored_has_not_counted()
    {
        Refresh();
        Finish(1);
        Refuse("INSERT ON StagedStreak");
        Finish(2);
        Assert.Equal(1, Streak.Today);

        StopRefusing();
        Finish(2);
        Assert.Equal(2, Streak.Today);
    }

    [Theory]
    [InlineData("INSERT ON StoryProgress", "ABORT")]
    [InlineData("INSERT ON StoryProgress", "ROLLBACK")]
    [InlineData("INSERT ON CashbackDailyProgress", "ABORT")]
    [InlineData("INSERT ON CashbackDailyProgress", "ROLLBACK")]
    [InlineData("INSERT ON StagedStreak", "ABORT")]
    [InlineData("INSERT ON StagedStreak", "ROLLBACK")]
    public void A_story_and_its_day_are_stored_together_or_not_at_all_and_tried_again_at_the_next_step(string write, string how)
    {
        Refresh();
        Finish(2);
        var told = 0;
        SyncEventManager.Instance.OnLessonProgressUpdated += (_, _, _) => told++;
        var attempt = new StoryAttempt(new DataStory { Id = "1" }, StoryMode.Reading, TYPE_PLAY_STORY.STORY_MAIN);
        Refuse(write, how: how);

        attempt.FinishReading(4, 4);
        Assert.Equal((false, 1, 0), (SyncStoryHelper.Instance.IsListeningCompleted("1"), Streak.Today, told));
        Assert.Equal([2], GetCompletedStoryIdsToday(An));
        Assert.True(ProgressWriter.IsBehind);

        StopRefusing();
        attempt.FinishReading(4, 4);
        Assert.Equal((true, 2, 1), (SyncStoryHelper.Instance.IsListeningCompleted("1"), Streak.Today, told));
        Assert.Equal([1, 2], GetCompletedStoryIdsToday(An).Order());
        Assert.False(ProgressWriter.IsBehind);
    }

    [Fact]
    public void What_one_child_could_not_store_is_never_stored_for_another()
    {
        Refuse("INSERT ON StoryProgress");
        new StoryAttempt(new DataStory { Id = "1" }, StoryMode.Reading, TYPE_PLAY_STORY.STORY_MAIN).FinishReading(4, 4);
        StopRefusing();

        SwitchTo(Binh);
        ProgressWriter.TryAgain();
        Assert.Equal((false, false), (ProgressWriter.IsBehind, SyncStoryHelper.Instance.IsListeningCompleted("1")));

        SwitchTo(An);
        ProgressWriter.TryAgain();
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted("1"));
    }

    [Fact]
    public void A_campaign_without_an_end_keeps_its_rules()
    {
        var rules = Answering($$$"""{"rules":{"streak_required":30,"end_date":{{{long.MaxValue}}}}}""",
            new CashbackGetRemoteData().FetchCashbackRulesAsync);

        Assert.Equal((30, false), (rules.StreakRequired, rules.IsEndDateReached()));
    }

    [Fact]
    public void A_story_with_games_counts_when_it_is_read_and_enough_different_ones_are_played()
    {
        stage.Insert(new StoryActivity { lessonId = 1, activityId = 11 });
        Refresh();
        CashbackData.Rules!.StoryCompletion!.ActivityTaskPercent = 50;

        CalculateAndUpdateStreak(1, StoryTask.Record, 4, 4);
        CalculateAndUpdateStreak(1, StoryTask.Read, 0, 0);
        CalculateAndUpdateStreak(1, StoryTask.Play, 0, 0);
        Assert.Equal("", Select("storyId FROM CashbackDailyProgress"));

        Finish(1);
        CalculateAndUpdateStreak(1, StoryTask.Play, 4, 1, [11]);
        CalculateAndUpdateStreak(1, StoryTask.Play, 4, 2, [11, 11]);
        Assert.Equal(((0, 0, 0, 0), 0), (Streak, GetCompletedStoryIdsToday(An).Count));

        CalculateAndUpdateStreak(1, StoryTask.Play, 4, 1, [12]);
        Assert.Equal(((1, 0, 1, 1), "[11,12]"), (Streak, Select("activitiesList FROM CashbackDailyProgress")));
    }

    [Theory]
    [InlineData(1, 3, 33)]
    [InlineData(1, 8, 12)]
    [InlineData(3, 8, 38)]
    [InlineData(9, 8, 100)]
    [InlineData(2, null, 0)]
    public void Shares_round_halves_to_the_even_number(int played, int? total, int percent)
    {
        var day = new CashbackDailyProgress { ActivitiesCompleted = played, TotalActivities = total };
        day.CalculateDonePercentages();
        Assert.Equal(percent, day.ActivityDonePercentage);
    }

    [Theory]
    [InlineData(1, 12, 4, 3)]
    [InlineData(1, 36, 1, 0)]
    [InlineData(2, 12, 0, 3)]
    public void Past_midnight_the_first_story_begins_a_day_and_judges_the_last(int goal, int hours, int current, int previous)
    {
        SetServerStreak(An, new(Today, 3, 2, 5) { Stories = [new(1, Read: true, [], 0)] });
        Refresh();
        CashbackData.Rules!.StoriesRequired = goal;
        stage.UtcNow = stage.UtcNow.AddHours(hours);
        var cheers = stage.Hear<StreakJustBecameActiveEvent>();

        Finish(1);

        Assert.Equal(((current, previous, 5, 1), goal == 1), (Streak, cheers.Count == 1));
    }

    [Theory]
    [InlineData(35, 1, 0)]
    [InlineData(36, 0, 1)]
    [InlineData(240, 0, 1)]
    public void A_day_on_which_the_program_was_not_started_breaks_the_streak(int hoursLater, int current, int previous)
    {
        Refresh();
        Finish(1);
        stage.UtcNow = stage.UtcNow.AddHours(hoursLater);

        Restart();
        Refresh();

        Assert.Equal((current, previous, 1, 0), Streak);
    }

    [Theory]
    [InlineData(-7, true)]
    [InlineData(-7, false)]
    [InlineData(4000, true)]
    [InlineData(4000, false)]
    public void A_clock_that_was_wrong_for_a_while_costs_no_streak_and_a_missed_day_still_does(int daysOff, bool reads)
    {
        Refresh();
        for (var day = 0; day < 3; day++)
        {
            Finish(1);
            stage.UtcNow = stage.UtcNow.AddDays(1);
        }

        var rightTime = stage.UtcNow;
        stage.UtcNow = rightTime.AddDays(daysOff);
        Restart();
        Refresh();
        if (reads)
            Finish(1);

        stage.UtcNow = rightTime.AddDays(1);
        Restart();
        Refresh();
        Assert.InRange(Streak.Current, 3, 4);

        stage.UtcNow = rightTime.AddDays(3);
        Refresh();
        Assert.Equal((0, 0), (Streak.Current, Streak.Today));
    }

    [Fact]
    public void A_new_challenge_can_be_won_again_and_keeps_the_streak_that_goes_on()
    {
        var end = stage.UtcNow.AddHours(13).ToUnixTimeSeconds();
        Begin(end, new()
        {
            CurrentStreak = 3, MaxStreak = 9, StoriesCompletedToday = 1, LastUpdatedTimestamp = Clock.UnixSeconds,
        });
        Assert.True(CashbackData.HasCompletedCampain);
        CashbackData.MarkCompletionPopupAsShown();
        CashbackData.MarkEndedPopupAsShown();

        stage.UtcNow = stage.UtcNow.AddDays(1);
        Begin(end, CashbackData.Streak!);
        Assert.Equal((3, 9, true), (Streak.Current, Streak.Max, CashbackData.HasShownCompletionPopup()));

        Begin(end + 31_536_000, CashbackData.Streak!);
        Assert.Equal((3, 3, false), (Streak.Current, Streak.Max, CashbackData.HasCompletedCampain));
        Assert.False(CashbackData.HasShownCompletionPopup() || CashbackData.HasShownEndedPopup());

        static void Begin(long end, CashbackStreak streak) => CashbackData.Initialize(
            true, new() { StreakRequired = 7, StoriesRequired = 1, EndDate = end, StoryCompletion = new() }, streak);
    }

    [Fact]
    public void A_newer_streak_from_the_server_celebrates_anew_only_in_a_new_challenge()
    {
        CashbackData.Initialize(true, new() { EndDate = Clock.UnixSeconds + 60 }, new() { MaxStreak = 9 });
        CashbackData.MarkCompletionPopupAsShown();
        stage.UtcNow = stage.UtcNow.AddDays(1);
        SetServerStreak(An, new(Today, 2, 1, 5));
        Refresh();
        Assert.Equal((2, 5, false), (Streak.Current, Streak.Max, CashbackData.HasShownCompletionPopup()));

        CashbackData.MarkCompletionPopupAsShown();
        SetServerStreak(An, new(Today, 8, 7, 8));
        Refresh();
        Assert.Equal((8, 8, true), (Streak.Current, Streak.Max, CashbackData.HasShownCompletionPopup()));
    }

    [Theory]
    [InlineData(-20_000)]
    [InlineData(4000)]
    public void A_start_with_a_wrong_clock_takes_no_medal_back(int daysOff)
    {
        Begin(new() { CurrentStreak = 8, MaxStreak = 9 });
        Finish(1);
        CashbackData.MarkCompletionPopupAsShown();
        var rightTime = stage.UtcNow;
        stage.UtcNow = rightTime.AddDays(daysOff);
        Begin(CashbackData.Streak!);

        stage.UtcNow = rightTime.AddDays(1);
        Begin(CashbackData.Streak!);

        Assert.Equal((9, 9, true), (Streak.Current, Streak.Max, CashbackData.HasShownCompletionPopup()));

        void Begin(CashbackStreak streak) => CashbackData.Initialize(true, new()
        {
            StreakRequired = 7, StoriesRequired = 1, StoryCompletion = new(),
            EndDate = new DateTimeOffset(stage.UtcNow.Year, 12, 31, 23, 59, 59, TimeSpan.Zero).ToUnixTimeSeconds(),
        }, streak);
    }

    [Fact]
    public void The_devices_count_stands_until_the_server_has_moved_on()
    {
        SetServerStreak(An, new(Today, 3, 2, 5));
        Refresh();
        Finish(1);
        Refresh();
        Assert.Equal((4, 3, 5, 1), Streak);

        SetServerStreak(An, new(Today, 7, 6, 7) { Stories = [new(2, Read: true, [21], 2)] });
        Refresh();
        Assert.Equal(((7, 6, 7, 1), "2[21]"), (Streak, Select("storyId || activitiesList FROM CashbackDailyProgress")));
    }

    [Fact]
    public void The_servers_day_is_asked_for_again_when_it_could_not_be_stored_whole()
    {
        Refresh();
        Finish(1);
        SetServerStreak(An, new(Today, 7, 6, 7) { Stories = [new(2, Read: true, [], 0), new(3, Read: true, [], 0)] });
        Refuse("INSERT ON CashbackDailyProgress", "new.storyId = 3");
        Refresh();
        Assert.Equal((7, "1"), (Streak.Current, Select("storyId FROM CashbackDailyProgress")));

        StopRefusing();
        Restart();
        Refresh();
        Assert.Equal([2, 3], GetCompletedStoryIdsToday(An).Order());
    }

    [Fact]
    public void One_childs_streak_is_never_anothers()
    {
        Refresh();
        Finish(1);

        // Before his own boot, and after it.
        SwitchTo(Binh);
        Assert.Null(CashbackData.Streak);
        SetServerStreak(Binh, new(Today, 8, 7, 9));
        Refresh();
        Assert.Empty(GetCompletedStoryIdsToday(Binh));
        Finish(1);
        Assert.Equal((9, 8, 9, 1), Streak);

        SwitchTo(An);
        Refresh();
        Assert.Equal(((1, 0, 1, 1), 1), (Streak, GetCompletedStoryIdsToday(An).Count));
    }

    [Fact]
    public void An_answer_that_arrives_after_another_child_has_come_is_not_given_to_him()
    {
        SetServerStreak(An, new(Today, 8, 7, 9) { Stories = [new(1, Read: true, [], 0)] });
        var flow = new CashbackUpdateManager().StartUpdateFlowAsync();
        stage.Until(() => stage.Logged.Any(entry => entry.Text.Contains("Calling API get-streak")));
        SwitchTo(Binh);

        Assert.True(stage.Await(flow));
        Assert.Equal(((0, 0, 0, 0), 0), (Streak, GetCompletedStoryIdsToday(Binh).Count));
    }

    [Fact]
    public void A_streak_that_had_not_reached_the_preferences_at_a_kill_is_found_again()
    {
        Refresh();
        StreakPreference.Stage(new() { CurrentStreak = 4, LastUpdatedTimestamp = Clock.UnixSeconds });

        Restart();
        Refresh();

        Assert.Equal((4, ""), (Streak.Current, Select("json FROM StagedStreak")));
    }

    [Fact]
    public void Without_the_server_the_last_rules_hold_and_without_those_the_defaults()
    {
        Refresh();
        server.Faults.Add(new("") { Status = 404 });
        Refresh();
        Assert.Equal((7, 2), (CashbackData.Rules!.StreakRequired, stage.Host.Events("lost_connection").Count));

        Preferences.SetString("cashback_rules", "{");
        Preferences.SetString($"{An}_cashback_streak", "{");
        Refresh();
        var lastSecond = new DateTimeOffset(2026, 8, 30, 23, 59, 59, TimeSpan.Zero).ToUnixTimeSeconds();
        Assert.Equal((2, lastSecond, (0, 0, 0, 0)), (CashbackData.Rules!.StreakRequired, CashbackData.Rules.EndDate, Streak));
    }

    [Fact]
    public void The_testers_switch_takes_part_without_asking_anybody()
    {
        Preferences.SetInt("Cashback_SkipApi", 1);
        Preferences.SetString("cashback_rules", """{"EndDate":1}""");
        Refresh();

        Assert.True(CashbackData.IsParticipant && CashbackData.IsEnded);
        Assert.Equal((0, 0), (server.Requests.Count, stage.Host.Payloads("get_cashback_participant").Count));
    }

    DateOnly Today => DateOnly.FromDateTime(stage.UtcNow.UtcDateTime);

    void SetServerStreak(int child, LearnStreak streak) => server.Memory.SetStreak(TestServer.UserId, child, streak);

    void Refresh() => Assert.True(stage.Await(new CashbackUpdateManager().StartUpdateFlowAsync()));

    static void Finish(params int[] stories) =>
        Array.ForEach(stories, story => CalculateAndUpdateStreak(story, StoryTask.Read, 5, 5));
}
