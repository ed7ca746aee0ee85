using Pivran.Course;
using Pivran.Manager.Home;
using Pivran.Support;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>The map when taps, popups and the host get in each other's way, or a part of it is damaged.</summary>
public sealed class RestlessMapTests : LessonTest
{
    static PopupHelper Popups => PopupHelper.Instance;

    static bool IsFlying => World.Find<CharacterZurController>()!.IsFlying;

    [Fact]
    public void A_double_tap_on_the_level_menu_brings_one_popup()
    {
        OpenMap();
        OpenLevels();
        OpenLevels();
        stage.TapWhenThere("PopupStateLevel/Card/CloseButton");
        stage.Advance(1);

        Assert.False(Popups.IsBusy());
    }

    [Fact]
    public void The_hosts_button_leaves_with_the_maps_own_while_Zur_flies()
    {
        OpenMap();
        Assert.True(stage.CanTap("HostButton"));
        stage.Tap(Node(1));
        stage.Until(() => !stage.CanTap("HostButton"));
        Assert.True(IsFlying);

        LeaveGame();
        Assert.True(stage.CanTap("HostButton"));
    }

    [Fact]
    public void A_stage_that_is_chosen_while_Zur_flies_can_be_played()
    {
        OpenMap();
        stage.Tap(Node(1));
        stage.Until(() => IsFlying);
        OpenLevels();
        stage.TapWhenThere("TabEarlyReader");
        stage.TapWhenThere("Stage4");
        stage.Until(() => IsBehindTransition);
        ExpectMap();

        Assert.True(stage.CanTap("StoriesTab") && stage.CanTap("HostButton"));
        stage.Tap(Node(1));
        ExpectGame();
        Assert.Equal([$"{FirstLessonId + 9}"], Events("qz_learn_activity_start", "lesson_id"));
    }

    [Fact]
    public void A_game_does_not_begin_under_the_popup_of_a_flame_that_was_lit_meanwhile()
    {
        OpenMap();
        stage.Tap(Node(1));
        stage.Until(() => IsFlying);
        Popups.ShowPopup<PopupCashbackEnded>(order: 100);
        stage.Advance(8);
        Assert.Equal(StateName.HomeLesson, State);

        stage.Tap("ConfirmButton");
        ExpectGame();
    }

    [Fact]
    public void The_level_popup_leaves_with_the_map_and_a_stage_that_is_set_meanwhile_shows_on_the_return()
    {
        OpenMap();
        OpenLevels();
        stage.Until(() => stage.CanTap("Stage2"));
        GoHome(StateName.HomeStory);
        stage.Until(() => !Popups.IsBusy());
        Recorder.SetCurrentLevel(41);
        OpenMap();

        Assert.Equal("Stage 2", stage.Shown("CanvasLesson/TopBar/LevelMenu/Caption").Require<Text>().Value);
    }

    [Theory]
    [InlineData("SpineOpenGate")]
    [InlineData("DecorsBottomMap1")]
    public void A_lesson_starts_without_a_damaged_decoration(string template)
    {
        Damage(template);
        OpenMap();
        stage.Tap(Node(1));
        LeaveGame();

        Assert.Contains(stage.Errors, error => error.Contains($"{template} failed to load"));
        Assert.Equal(Vector2.One, Zur.Scale);
    }

    [Fact]
    public void A_damaged_land_says_so_and_another_stage_still_opens()
    {
        Damage("BlockLoopMap1");
        OpenMap();
        ExpectMessage(OpenFailure.Other);

        ChooseStage(4);
        stage.Tap(Node(1));
        ExpectGame();
    }

    [Fact]
    public void The_demo_popup_leads_to_the_activities_of_its_lesson()
    {
        Popups.ShowPopup<PopupGameDemo>(new() { ["lessonID"] = FirstLessonId, ["levelLesson"] = 1 });
        stage.TapWhenThere("PopupGameDemo/Card/BackButton");
        stage.Until(() => stage.CanTap("PopupIntroduction/CloseButton"));
        Assert.Contains(World.FindAll<ItemGame>(), card => card.Index == 0);

        stage.Tap("PopupIntroduction/CloseButton");
        stage.Advance(1);
        Assert.False(Popups.IsBusy());
        stage.ExpectNoErrors();
    }

    static void OpenLevels() => ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.LessonOpenListLevel));
}
