using Pivran.Course;
using Pivran.Desktop;
using Pivran.Support;
using Pivran.UI.Lesson;

namespace Pivran.Sessions.Tests;

public sealed class MapTests : LessonTest
{
    string? Movement => Zur.Require<AnimZurController>().SpineZur.CurrentAnimation;

    [Fact]
    public void The_tour_greets_the_child_once_and_ends_on_the_first_lesson()
    {
        OpenMap(withTour: true);
        stage.Until(() => stage.CanTap("NextButton"));
        Assert.Contains(Family.Child.Name, stage.Shown("Greeting").Require<Text>().Value);
        Assert.False(stage.CanTap(Node(1)) || Zur.Find("Body")!.ActiveSelf);

        stage.Tap("NextButton");
        stage.Until(() => Node(1).Find("TourHand") is { ActiveSelf: true });
        Assert.True(stage.CanTap(Node(1)));
        stage.ExpectSound("tour-tap");
        Assert.Equal(("Download", "idle"), (Look(1), Movement));

        stage.Tap(Node(1));
        Assert.True(TooltipHelper.Instance.HasTooltipFlowCompleted(TooltipIds.LessonTooltip));
        LeaveGame();
        stage.Tap("StoriesTab");
        OpenMap(withTour: true);
        Assert.False(TooltipHelper.Instance.IsTooltipActive());
        Assert.Equal("Hand", Look(1));
    }

    [Fact]
    public void A_tap_on_Zur_while_he_tumbles_on_to_the_road_does_not_end_the_tour()
    {
        OpenMap(withTour: true);
        stage.TapWhenThere("NextButton");
        stage.Until(() => Zur.Find("Body")!.ActiveSelf);
        stage.Advance(0.5);
        stage.Tap(Zur);
        stage.Advance(5);

        Assert.True(Node(1).Find("TourHand") is { ActiveSelf: true });
    }

    [Fact]
    public void A_tour_that_is_broken_off_gives_the_map_its_mascot_back()
    {
        OpenMap(withTour: true);
        stage.Until(() => stage.CanTap("NextButton"));
        GoHome(StateName.HomeStory);
        OpenMap(withTour: true);

        Assert.True(Zur.Find("Body")!.ActiveSelf && stage.CanTap(Node(1)));
    }

    [Fact]
    public void A_locked_lesson_only_shakes()
    {
        OpenMap();
        stage.Tap(Node(2));

        Assert.Equal("rattle", Node(2).Find("Padlock")!.Require<SkeletonGraphic>().CurrentAnimation);
        stage.Advance(5);
        Assert.Equal((StateName.HomeLesson, "Padlock Download"), (State, Look(2)));
        Assert.Equal([$"lessons {FirstLessonId + 1} 2"], Events("qz_learn_start", "lesson_type", "lesson_id", "total"));
    }

    [Fact]
    public void Zur_follows_the_scrolling_and_the_goto_buttons_lead_back_to_the_current_lesson()
    {
        for (var lesson = 0; lesson < 4; lesson++)
            Recorder.CompleteLesson($"{FirstLessonId + lesson}");
        OpenMap();
        Assert.True(stage.CanTap(Node(5)));
        var home = Road.ScrollPosition;

        foreach (var (notches, button, other) in new[] { (20f, "GotoLeft", "GotoRight"), (-20f, "GotoRight", "GotoLeft") })
        {
            stage.Wheel(new(960, 800), notches);
            stage.Step(2);
            Assert.False(stage.CanTap(button));
            stage.Until(() => stage.CanTap(button) && Movement == "idle");
            Assert.False(stage.CanTap(other));
            Assert.Equal(960, stage.PointOf(Zur).X, tolerance: 80f);

            stage.Tap(button);
            stage.Advance(4);
            Assert.Equal(home, Road.ScrollPosition, tolerance: 1f);
            Assert.Equal(960, stage.PointOf(Zur).X, tolerance: 1f);
            Assert.False(stage.CanTap(button));
        }

        stage.ExpectSound("step-left");
    }

    [Fact]
    public void The_road_ends_behind_the_last_lesson()
    {
        OpenMap();
        Road.ScrollPosition = Road.ScrollSize;
        stage.Step(2);

        // It is the second of its block, which has room for four.
        Assert.InRange(stage.PointOf(Node(9)).X, 1500, stage.PointOf("TabRail").X - 100);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Zur_who_runs_under_the_finger_does_not_stop_the_next_scroll(bool byWheel)
    {
        OpenMap();
        Vector2 road = new(960, 380);
        for (var turn = 0; turn < 3; turn++)
        {
            var before = Road.ScrollPosition;
            if (byWheel)
                stage.Wheel(road, 2);
            else
                stage.Drag(road, road - new Vector2(250, 0), 0.5);
            stage.Advance(4);
            Assert.True(Road.ScrollPosition > before + 100, $"Turn {turn}: {before} to {Road.ScrollPosition}");
            Assert.True(Input.ObjectsAt(road)[0].IsWithin(Zur));
        }
    }

    [Fact]
    public void A_current_lesson_that_is_hidden_by_the_tabs_has_its_goto_button()
    {
        for (var lesson = 0; lesson < 4; lesson++)
            Recorder.CompleteLesson($"{FirstLessonId + lesson}");
        OpenMap();
        Road.ScrollPosition -= stage.PointOf("TabRail").X - stage.PointOf(Node(5)).X;

        stage.Until(() => stage.CanTap("GotoRight"));
        Assert.False(stage.CanTap(Node(5)));
    }

    [Fact]
    public void After_the_last_lesson_of_a_stage_the_hand_leads_on_to_the_next()
    {
        for (var lesson = 0; lesson < 8; lesson++)
            Recorder.CompleteLesson($"{FirstLessonId + lesson}");
        OpenMap();
        Assert.Equal("Download Hand", Look(9));
        Assert.False(stage.Shown("LevelMenu").Find("Hand")!.ActiveSelf);

        stage.Tap(Node(9));
        FinishGame();
        FinishGame();
        ExpectMap();
        Assert.Equal("Medal", Look(9));
        stage.Shown("LevelMenu/Hand");

        // The stages between have no lessons in this course.
        stage.Tap("LevelMenu");
        stage.Until(() => stage.CanTap("Stage4"));
        stage.Shown("Stage4/Hand");
        stage.Tap("Stage4");
        stage.Until(() => IsBehindTransition);
        ExpectMap();
        Assert.Equal("Download Hand", Look(1));
        Assert.False(stage.Shown("LevelMenu").Find("Hand")!.ActiveSelf);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(1, 3)]
    public void Where_all_lessons_are_open_the_hand_shows_none_that_is_finished(int second, int expected)
    {
        OpenMap();
        ChooseStage(4);
        foreach (var lesson in new[] { 2, second })
        {
            stage.Until(() => stage.CanTap(Node(lesson)));
            stage.Tap(Node(lesson));
            FinishGame();
            FinishGame();
            ExpectMap();
        }

        Assert.Equal(["Medal", "Medal"], [Look(2), Look(second)]);
        Assert.Contains("Hand", Look(expected));
    }

    [Fact]
    public void A_tour_of_a_finished_stage_has_the_only_hand()
    {
        for (var lesson = 0; lesson < 9; lesson++)
            Recorder.CompleteLesson($"{FirstLessonId + lesson}");
        OpenMap(withTour: true);
        stage.Until(() => stage.CanTap("NextButton"));
        Assert.False(stage.Shown("LevelMenu").Find("Hand")!.ActiveSelf);
    }

    [Fact]
    public void Every_stage_opens_with_or_without_lessons_and_is_remembered()
    {
        Recorder.CompleteLesson($"{FirstLessonId}");
        OpenMap();
        stage.Tap("CanvasLesson/TopBar/LevelMenu");
        stage.Until(() => stage.CanTap("Stage1"));
        Assert.Equal("1 of 9", stage.Shown("Stage1/Track/Count").Require<Text>().Value);
        stage.Tap("PopupStateLevel/Card/CloseButton");
        stage.Advance(1);

        foreach (var number in new[] { 2, 3, 5, 6, 4 })
        {
            ChooseStage(number);
            Assert.Equal($"Stage {number}", stage.Shown("CanvasLesson/TopBar/LevelMenu/Caption").Require<Text>().Value);
            Assert.Equal(number != 4, Map.Owner.Find("EmptyNotice")!.ActiveSelf);
        }

        program.Boot();
        OpenMap();
        Assert.Equal(["Download Hand", "Download"], [Look(1), Look(2)]);
    }

    [Fact]
    public void Each_child_has_a_map_of_their_own()
    {
        Recorder.CompleteLesson($"{FirstLessonId}");
        OpenMap();
        Assert.Equal(2, Map.GetCurrentLessonIndex());

        program.Host.Choose(Family.Children.Single(child => child != Family.Child));
        stage.Advance(1);
        OpenMap();

        Assert.Equal(1, Map.GetCurrentLessonIndex());
        Assert.Single(World.Roots, root => root.Name == MapLessonController.Template);
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(1.5)]
    [InlineData(2.5)]
    public void Left_during_the_flight_the_map_is_whole_on_the_return(double seconds)
    {
        OpenMap();
        stage.Tap(Node(1));
        stage.Until(() => World.Find<CharacterZurController>()!.IsFlying);
        stage.Advance(seconds);
        GoHome(StateName.HomeStory);
        stage.Advance(4);
        Assert.Equal(StateName.HomeStory, State);

        OpenMap();
        stage.Advance(4);
        Assert.Equal((StateName.HomeLesson, Vector2.One), (State, Zur.Scale));
        Assert.True(stage.CanTap("StoriesTab"));
        stage.Tap(Node(1));
        ExpectGame();
    }
}
