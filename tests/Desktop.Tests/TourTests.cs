using Pivran.Config;
using Pivran.Course;
using Pivran.Data.CashbackData;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AIStories;
using Pivran.Manager.Home.Story;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.Support.Email;
using Pivran.Support.Tooltips;
using Pivran.UI.Lesson;
using Pivran.User;

namespace Pivran.Desktop.Tests;

public sealed class TourTests : IDisposable
{
    readonly WholeProgram program = new(withTours: true);

    /// <summary>Where each picture has shown the frame of a tour.</summary>
    readonly List<(TourFrame Frame, Rect Place)> seen = [];

    public TourTests() => Stage.RunFrame = elapsed => FrameLoop.Step(elapsed, draw: () =>
    {
        if (World.Find<TourFrame>() is { } frame)
            seen.Add((frame, frame.Owner.WorldBounds));
    });

    Stage Stage => program.Stage;

    public void Dispose() => program.Dispose();

    [Fact]
    public void A_new_child_is_led_to_a_book_its_download_and_the_lessons_once_and_so_is_the_next()
    {
        // Years after the other books came out, none of them counts as new.
        Stage.UtcNow = new(2037, 1, 1, 9, 0, 0, TimeSpan.Zero);
        program.Boot();
        Greet("Mai");
        var book = Framed<ZurIntroductionTooltipView>("home_first_story");
        Assert.Equal("Hello, Zur!", book.GetInParents<RowCellViewStory>()!.Data!.Title);
        var place = book.Position;
        Stage.Drag(Stage.PointOf(book), Stage.PointOf(book) + new Vector2(-200, 200));
        Assert.Equal(place, book.Position);
        Assert.False(Stage.CanTap("LessonsTab") || Stage.CanTap("HostButton"));
        Stage.Tap(book);

        var download = Framed<StoryDownloadTooltipView>("story_download_button");
        Stage.Tap(download);
        Stage.Await(program.Host.GoTo("home_story"));
        var lessons = Framed<GoToLessonTooltipView>("home_lessons_tab");
        Stage.Tap(lessons);
        Stage.ExpectAppState(StateName.HomeLesson);
        var variant = AIGenStoryConfig.IsEnabled ? "" : "_noaigenstory";
        Assert.All([.. TooltipIds.FirstVisit.Select(flow => flow + variant), TooltipIds.StoryDonwloadTooltip],
            flow => Assert.True(TooltipHelper.Instance.HasTooltipFlowCompleted(flow), flow));

        Family.Destination = "home_story";
        program.Host.Choose(Family.Children[1]);
        Stage.Await(program.Host.GoTo("home_story"));
        Greet("Niran");
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void Zur_moves_his_mouth_as_long_as_he_greets_the_child_and_then_keeps_it_shut()
    {
        program.Boot();
        Stage.Until(() => Mixer.IsSpeaking);
        var zur = World.Find<TourZur>()!.Owner.Require<SkeletonGraphic>();
        var mouth = zur.Skeleton.FindBone("mouth")!;
        var shut = zur.Skeleton.AttachmentOf(mouth);

        List<(bool IsHeard, bool IsOpen)> moments = [];
        for (var i = 0; i < 100; i++)
        {
            Stage.Advance(0.1);
            moments.Add((Mixer.IsSpeaking, zur.Skeleton.AttachmentOf(mouth) != shut));
        }

        var line = moments.TakeWhile(moment => moment.IsHeard).ToList();
        Assert.All(line.Chunk(5).SkipLast(1), part => Assert.Contains(part, moment => moment.IsOpen));
        Assert.All(moments.Skip(line.Count + 1), moment => Assert.Equal((false, false), moment));
    }

    [Fact]
    public void The_second_half_of_a_double_tap_neither_skips_a_tour_nor_opens_what_lay_beneath()
    {
        program.Boot();
        DoubleTap("NextButton");
        Framed<ZurIntroductionTooltipView>("home_first_story");
        DoubleTap("SkipButton");
        Framed<GoToLessonTooltipView>("home_lessons_tab");
        Stage.Tap("SkipButton");

        Stage.TapWhenThere("StreakButton");
        DoubleTap("CloseButton");
        Stage.Advance(1);
        Assert.Equal((StateName.HomeStoryV2, false), (Stage.App.CurrentStateName, PopupHelper.Instance.IsBusy()));
    }

    [Fact]
    public void A_new_child_is_greeted_before_the_parents_are_asked_for_an_address()
    {
        FamilySwitch.Email.IsOn = true;
        Family.Child = Family.Children[1];
        program.Boot();
        Greet("Niran");

        SelectEmailPopupPolicy.OnActivityCompleted();
        program.Host.Choose(Family.Children[0]);
        Greet("Mai");
    }

    [Fact]
    public void A_family_that_changes_its_language_first_is_greeted_in_that_language()
    {
        program.Boot();
        Stage.Until(() => World.Find<ZurIntroductionTooltipView>() is not null);
        program.Host.ChooseLanguage("vi");
        Stage.Until(() => World.Find<ZurIntroductionTooltipView>() is null);

        Greet("Mai");
        Assert.Equal("vi", Languages.Selected.Code);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void A_tour_that_the_child_walks_out_of_blocks_nothing()
    {
        program.Boot();
        Greet("Mai");
        Stage.Await(program.Host.GoTo("home_audiobook"));
        Stage.TapWhenThere("StoriesTab");

        Framed<GoToLessonTooltipView>("home_lessons_tab");
        Stage.Tap("SkipButton");
        Stage.Until(() => World.Find<GoToLessonTooltipView>() is null);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void The_popup_of_the_first_story_waits_for_the_tour_of_the_lessons()
    {
        ReturnToStoriesAfterTheFirst();
        Stage.Advance(10);
        Assert.False(PopupHelper.Instance.IsBusy());

        Stage.Tap("SkipButton");
        Stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupCashbackStreak);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void The_popup_of_the_first_story_also_waits_for_the_tour_of_the_map_that_the_child_is_led_to()
    {
        var lessons = ReturnToStoriesAfterTheFirst();
        Stage.Advance(4);
        Stage.Tap(lessons);

        Stage.Until(() => PopupHelper.Instance.IsBusy() || World.Find<LessonTooltipView>() is not null && Stage.CanTap("NextButton"));
        Stage.Advance(10);
        Assert.False(PopupHelper.Instance.IsBusy());

        Stage.Tap("NextButton");
        Stage.TapWhenThere("VideosTab");
        Stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupCashbackStreak);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void A_lesson_that_ends_the_tour_of_the_map_starts_before_the_popup_of_the_first_story()
    {
        program.Boot();
        Greet("Mai");
        CashbackStreakCalculator.CalculateAndUpdateStreak(1, StoryTask.Read, 4, 4);
        Stage.Await(program.Host.GoTo("home_lesson"));
        Stage.TapWhenThere("NextButton");
        Stage.Until(() => TooltipTarget.GetTarget("click_lesson") is { } lesson && Stage.CanTap(lesson.Owner));

        // Only when the hand points at the lesson does the tap end the tour.
        Stage.Advance(4);
        Stage.Tap(TooltipTarget.GetTarget("click_lesson")!.Owner);

        Stage.Until(() => PopupHelper.Instance.IsBusy() || Stage.App.CurrentStateName == StateName.LessonLearning);
        Assert.False(PopupHelper.Instance.IsBusy());
        Stage.Await(program.Host.GoTo("home_lesson"));
        Stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupCashbackStreak);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void A_popup_of_the_launch_waits_for_a_greeting_however_long_it_takes()
    {
        FamilySwitch.Classic.IsOn = true;
        FamilySwitch.LookBack.IsOn = true;
        program.Boot();
        Stage.Until(() => Stage.CanTap("NextButton"));
        Stage.Advance(40);
        Assert.False(PopupHelper.Instance.IsBusy());

        Greet("Mai");
        Framed<ZurIntroductionTooltipView>("home_first_story");
        Stage.Tap("SkipButton");
        Stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupLookBack || World.Find<GoToLessonTooltipView>() is not null);
        Assert.False(TooltipHelper.Instance.IsTooltipActive() && PopupHelper.Instance.IsBusy());
    }

    [Fact]
    public void After_the_other_tours_Zur_shows_the_wand_and_later_the_bar_of_a_story_on_its_way()
    {
        program.Boot();
        Greet("Mai");
        Framed<ZurIntroductionTooltipView>("home_first_story");
        Stage.Tap("SkipButton");
        Framed<GoToLessonTooltipView>("home_lessons_tab");
        Stage.Tap("SkipButton");
        Stage.TapWhenThere("VideosTab");
        Stage.TapWhenThere("StoriesTab");

        var wand = Framed<ExploreAIGenStoryFeatureView>("aigenstory_button");
        Stage.Tap("ExploreButton");
        Stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupAIGenStoryTutorialVideo);
        Stage.TapWhenThere("CloseButton");
        Stage.Until(() => !PopupHelper.Instance.IsBusy());
        Stage.Await(program.Host.GoTo("home_story"));
        Stage.Until(() => Stage.CanTap(wand));

        ReportStory("processing");
        Stage.Until(() => World.Find<AIGenStoryProgressionView>() is not null && Stage.CanTap("SkipButton"));
        ReportStory("failed");
        Stage.Until(() => !TooltipHelper.Instance.IsTooltipActive());
    }

    [Fact]
    public void Leaving_the_map_during_its_tour_does_not_cost_the_tour_of_the_wand()
    {
        program.Boot();
        Greet("Mai");
        Framed<ZurIntroductionTooltipView>("home_first_story");
        Stage.Tap("SkipButton");
        Stage.Tap(Framed<GoToLessonTooltipView>("home_lessons_tab"));
        Stage.TapWhenThere("NextButton");
        Stage.TapWhenThere("StoriesTab");

        Framed<ExploreAIGenStoryFeatureView>("aigenstory_button");
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void The_first_of_my_stories_shows_its_share_button_and_the_tour_leaves_with_the_child()
    {
        program.Boot();
        Greet("Mai");
        program.Host.Line.Send("open_story_ai", new { id = "s", title = "Rain" });

        Framed<AIGenStoryShareView>("aigenstory_share_button");
        Stage.Await(program.Host.GoTo("home_audiobook"));
        Stage.Until(() => World.Find<AIGenStoryShareView>() is null);
        Stage.ExpectNoErrors();
    }

    void DoubleTap(string button)
    {
        Stage.Until(() => Stage.CanTap(button));
        var point = Stage.Reach(Stage.Shown(button))!.Value;
        Stage.Tap(point);
        Stage.Advance(0.1);
        Stage.Tap(point);
    }

    void ReportStory(string status) =>
        program.Host.Line.Send("update_story_progress",
            new { userId = $"{UserData.UserID}", storyId = "s", status, progress = 40 });

    /// <summary>The first story has been read, and the tour of the lessons begins. Gives its target.</summary>
    SceneObject ReturnToStoriesAfterTheFirst()
    {
        program.Boot();
        Greet("Mai");
        Stage.Await(program.Host.GoTo("home_audiobook"));
        CashbackStreakCalculator.CalculateAndUpdateStreak(1, StoryTask.Read, 4, 4);
        Stage.TapWhenThere("StoriesTab");
        return Framed<GoToLessonTooltipView>("home_lessons_tab");
    }

    void Greet(string name)
    {
        Stage.Until(() => Stage.CanTap("NextButton"));
        Assert.Contains(name, Stage.Shown("Greeting").Require<Text>().Value);
        Stage.Tap("NextButton");
    }

    /// <summary>
    /// Waits for the tour's bubble, and gives its target, which a finger must be able to reach inside the frame. That has never been
    /// anywhere else.
    /// </summary>
    SceneObject Framed<TView>(string targetId) where TView : BaseTooltipView
    {
        Stage.Until(() => World.Find<TView>() is not null && Stage.CanTap("SkipButton"), what: typeof(TView).Name);
        Stage.Advance(0.5);
        var target = TooltipTarget.GetTarget(targetId)!.Owner;
        Assert.True(Stage.CanTap(target), $"{target} is out of reach.");
        var frame = World.Find<TourFrame>()!;
        Assert.All(seen.Where(picture => picture.Frame == frame),
            picture => Assert.True(picture.Place.Contains(target.WorldBounds.Center)));
        return target;
    }
}
