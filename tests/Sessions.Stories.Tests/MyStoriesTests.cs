using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AIStories;
using Pivran.Manager.Story.Shared;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class MyStoriesTests() : StoryTest(classic: false)
{
    const string Wet = "Casie Gets Wet", Hiccups = "Zur Has the Hiccups", Sock = "Fin and the Lost Sock";
    const string Sample = "Pip and the Echo";

    static IEnumerable<string> Titles =>
        World.Find<ControllerAIGenStory>()!.Items.OfType<DataAIGenStoryUi>().Select(story => story.Title);

    [Fact]
    public void A_story_is_made_while_the_child_is_elsewhere_and_is_new_until_it_has_been_read()
    {
        EnterTower();
        Assert.Contains(Sample, Titles);
        Order("casie", "sea");
        stage.Until(() => AIGenStoryProgressbar.IsShowing);
        Assert.False(stage.CanTap("CreateStoryButton"));

        stage.TapWhenThere("VideosTab");
        stage.Until(() => stage.CanTap("New Video 0"));
        Assert.Equal(1, stage.Shown("StoryProgress").Require<CanvasGroup>().Alpha);
        stage.Until(() => World.Find("NotificationAIStoryGenCompleted") is not null);
        Assert.Equal(0, stage.Shown("StoryProgress").Require<CanvasGroup>().Alpha);

        EnterTower();
        Assert.Equal([Wet], Titles);
        Assert.True(TileOf(Wet).Find("NewTag")!.ActiveSelf);
        Fetch(Wet);
        stage.Tap("ReadButton");
        Assert.Equal(6, ReadToTheEnd());
        LeaveDetail();
        Assert.False(TileOf(Wet).Find("NewTag")!.ActiveSelf);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_fourth_story_of_a_day_is_refused_and_a_deleted_one_takes_nothing_else_with_it()
    {
        EnterTower();
        Make("casie", "sea");
        Make("zur", "woods");
        Make("fin", "sea");
        stage.TapWhenThere("CreateStoryButton");
        stage.TapWhenThere("ConfirmButton");

        var (kept, deleted) = (Fetch(Wet, thenLeave: true), Fetch(Hiccups, thenLeave: true));
        Delete(Hiccups);
        stage.Until(() => Titles.Count() == 2);
        Assert.Equal((true, false), (Directory.Exists(kept), Directory.Exists(deleted)));

        Restart();
        Assert.Equal([Sock, Wet], Titles);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Without_the_server_the_stories_on_the_device_are_listed_once_can_be_read_and_are_not_deleted()
    {
        EnterTower();
        Make("casie", "sea");
        Make("zur", "woods");
        Fetch(Wet, thenLeave: true);
        Restart();

        program.Boot();
        ArriveAtShelves();
        program.Server.Stop();
        EnterTower();
        Assert.Equal([Wet, Hiccups], Titles.Order());
        Delete(Hiccups);
        stage.Until(() => World.Find("NotificationAIStoriesNotDeleted") is not null);
        Assert.Equal(2, Titles.Count());

        stage.TapWhenThere("CancelButton");
        Open(Wet);
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
    }

    [Fact]
    public void A_maker_that_is_down_from_the_boot_leaves_the_stories_on_the_device_and_makes_more_once_it_is_back()
    {
        EnterTower();
        Make("casie", "sea");
        Fetch(Wet, thenLeave: true);

        program.Server.Faults.Add(new("stories_ai") { Status = 500 });
        Restart();
        Assert.Equal([Wet], Titles);
        Open(Wet);
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();

        program.Server.Faults.Clear();
        LeaveDetail();
        Make("zur", "woods");
        Assert.Equal([Hiccups, Wet], Titles);
    }

    [Fact]
    public void A_brother_neither_sees_the_story_nor_pays_for_it()
    {
        EnterTower();
        Make("zur", "woods");
        Order("casie", "sea");
        stage.Until(() => AIGenStoryProgressbar.IsShowing);
        program.Host.Choose(Family.Children[1]);
        stage.Until(() => UserData.ProfileID == Family.Child.Id && stage.CanTap("MyStoriesTab"));
        EnterTower();
        Assert.DoesNotContain(Wet, Titles);

        stage.Until(() => !AIGenStoryProgressbar.IsShowing);
        stage.Advance(1);
        Assert.DoesNotContain(Wet, Titles);
        Assert.Equal(3, AIGenStoryCreationStatusCache.GetCreationStatus()!.Quota!.Remaining);

        stage.Tap("StoriesTab");
        ArriveAtShelves();
        program.Server.Faults.Add(new("stories_ai") { Status = 500 });
        World.Find<UserManager>()!.MarkAllStatesForRefresh();
        stage.Tap("MyStoriesTab");
        stage.Until(() => State == StateName.AIGenStoryHome && !PendingWork.Any);
        stage.Advance(2);
        Assert.Empty(Titles);
    }

    [Fact]
    public void Every_story_stays_within_reach_after_a_failed_one_a_failed_request_and_a_tidying_up()
    {
        const int count = 45;
        for (var number = 1; number <= count; number++)
        {
            program.Server.Memory.Add(new()
            {
                Id = $"my-{number}", UserId = TestServer.UserId, ProfileId = Family.Child.Id, Title = $"Story {number}",
                CreatedAt = stage.UtcNow.AddDays(-number), Status = number == 3 ? "failed" : "completed",
            });
        }

        EnterTower();
        var shown = Titles.Count();
        program.Server.Faults.Add(new("stories_ai") { Status = 500 });
        ScrollToTheEnd();
        Assert.Equal(shown, Titles.Count());

        program.Server.Faults.Clear();
        var ids = World.Find<ControllerAIGenStory>()!.Items.OfType<DataAIGenStoryUi>().Take(18).Select(story => story.Id);
        ObserverManager.TriggerEvent(new AIGenStoryDeleteSelectedRequestedChannel([.. ids]));
        stage.Until(() => !Titles.Contains("Story 1"));
        stage.Advance(4);
        ScrollToTheEnd();

        Assert.Equal(count - 1 - 18, Titles.Distinct().Count());
        Assert.Equal(count - 1 - 18, Titles.Count());
    }

    [Fact]
    public void A_new_day_is_noticed_while_the_tile_that_counts_down_to_it_is_out_of_sight()
    {
        for (var number = 1; number <= 12; number++)
        {
            program.Server.Memory.Add(new()
            {
                Id = $"my-{number}", UserId = TestServer.UserId, ProfileId = Family.Child.Id, Title = $"Story {number}",
                CreatedAt = stage.UtcNow.AddDays(-number),
            });
        }

        EnterTower();
        ScrollToTheEnd();
        AIGenStoryCreationStatusCache.SetCreationStatus(
            new() { CanCreate = false, NextAvailableAt = $"{stage.UtcNow.AddHours(-1):s}Z" });
        stage.Tap("CreateStoryButton");
        stage.Until(() => stage.CanTap("casie"), seconds: 5);
    }

    [Fact]
    public void A_deletion_that_is_confirmed_twice_is_asked_for_once()
    {
        EnterTower();
        Make("casie", "sea");
        var id = TileOf(Wet).Require<RowCellViewAIGenStory>().Data!.Id;

        ObserverManager.TriggerEvent(new AIGenStoryDeleteSelectedRequestedChannel([id]));
        ObserverManager.TriggerEvent(new AIGenStoryDeleteSelectedRequestedChannel([id]));
        stage.Until(() => !Titles.Contains(Wet));
        stage.Advance(1);

        Assert.Single(program.Server.Requests, request => request.Method == "DELETE");
        Assert.Null(World.Find("NotificationAIStoriesNotDeleted"));
    }

    [Fact]
    public void A_double_tap_on_a_storys_back_arrow_leads_back_one_step_only()
    {
        EnterTower();
        Open(Sample);
        stage.Until(() => stage.CanTap("BackButton"));
        var arrow = stage.PointOf("BackButton");
        stage.Tap(arrow);
        stage.Advance(0.2);
        stage.Tap(arrow);
        stage.Advance(2);

        Assert.True(State == StateName.AIGenStoryHome && stage.CanTap("Tutorial"));
    }

    [Fact]
    public void An_order_that_fails_says_so_and_can_be_given_again()
    {
        EnterTower();
        program.Server.Faults.Add(new("stories_ai") { Status = 500, Times = 1 });
        Order("fin", "sea");
        stage.Until(() => World.Find<HostDialog>() is not null);
        stage.TapWhenThere("Yes");

        Make("fin", "sea");
        Assert.Equal([Sock], Titles);
    }

    [Fact]
    public void A_damaged_archive_and_a_damaged_folder_lead_back_to_the_download()
    {
        EnterTower();
        var archive = Path.GetFileName(
            Directory.GetFiles(Path.Combine(TestServer.LibraryFolders.Media, "stories"), "pip-and-the-echo-*").Single());
        program.Server.Put($"stories/{archive}", [80, 75, 3, 4, 0]);
        Open(Sample);
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => World.Find("FailureNotice") is { ActiveInHierarchy: true });
        LeaveDetail();

        File.Delete(Path.Combine(program.Server.MediaFolder, "stories", archive));
        foreach (var page in Directory.GetFiles(Fetch(Sample), "*_page_*", SearchOption.AllDirectories))
            File.Delete(page);
        stage.Tap("ReadButton");
        ExpectMessage(OpenFailure.DamagedDownload);
        stage.TapWhenThere("DownloadButton");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
    }

    [Fact]
    public void A_story_with_a_damaged_page_can_be_turned_to_its_end()
    {
        EnterTower();
        Make("casie", "sea");
        var pages = Directory.GetFiles(Fetch(Wet), "*_page_*", SearchOption.AllDirectories).Order().ToList();
        File.WriteAllText(pages[2], "{ damaged");

        stage.Tap("ReadButton");

        Assert.Equal(6, ReadToTheEnd());
    }

    [Fact]
    public void The_tutorial_plays_seeks_and_closes_at_its_end_by_its_cross_or_for_the_maker()
    {
        EnterTower();
        stage.Until(() => AIGenStoryConfig.TutorialVideoLocalPath is not null && SoundManager.Instance.isMusicPlaying());
        stage.Tap("Tutorial");
        stage.Until(() => World.Find<VideoPlayer>() is { Time: > 0.5 });
        var player = World.Find<VideoPlayer>()!;
        Runtime.SetFocused(false);
        stage.Step(2);
        Runtime.SetFocused(true);
        stage.Until(() => player.IsPlaying);
        Assert.False(SoundManager.Instance.isMusicPlaying());

        stage.Drag(stage.PointOf("Handle"), stage.PointOf("TimeText") - new Vector2(260, 0));
        stage.Until(() => player.Time > 20, seconds: 3);

        stage.Until(() => !PopupHelper.Instance.HasActivePopup());

        stage.TapWhenThere("Tutorial");
        stage.TapWhenThere("CloseButton");
        stage.Until(() => !PopupHelper.Instance.HasActivePopup(), seconds: 1);

        stage.TapWhenThere("Tutorial");
        stage.TapWhenThere("ExploreButton");
        stage.Until(() => stage.CanTap("casie"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Feedback_is_asked_for_once_at_its_milestone_and_another_reason_needs_words()
    {
        FamilySwitch.Feedback.IsOn = true;
        Restart();
        Make("casie", "sea");
        Fetch(Wet);
        stage.Tap("ReadButton");
        ReadToTheEnd();
        stage.TapWhenThere("BackButton");

        stage.TapWhenThere("UnsatisfiedButton");
        stage.Until(() => World.FindAll<AIGenStoryFeedbackReasonItem>().Exists(reason => stage.CanTap(reason.Owner)));
        stage.Tap(World.FindAll<AIGenStoryFeedbackReasonItem>().Single(reason => reason.ReasonId == "other").Owner);
        Assert.False(stage.CanTap("SubmitButton"));
        stage.TapWhenThere("CommentInput");
        stage.Type("More cats");
        stage.Tap("SubmitButton");
        stage.TapWhenThere("OkButton");
        Assert.Single(program.Payloads("push_event"), sent => $"{sent}".Contains("More cats"));

        Restart();
        stage.Advance(1);
        Assert.False(PopupHelper.Instance.HasActivePopup());
        stage.ExpectNoErrors();
    }

    [Fact]
    public void While_it_is_coming_soon_there_are_only_samples_and_the_first_one_offers_a_notice()
    {
        FamilySwitch.ComingSoon.IsOn = true;
        Restart();
        Assert.False(stage.CanTap("CreateStoryButton"));
        Assert.All(World.Find<ControllerAIGenStory>()!.Items, item => Assert.IsType<DataAIGenStoryUi>(item));

        Open(Sample);
        stage.TapWhenThere("Easel/ThumbnailImage");
        stage.Until(() => stage.CanTap("ReadButton"));
        stage.Tap("Easel/ThumbnailImage");
        ReadToTheEnd();
        stage.TapWhenThere("LaterButton");
        LeaveDetail();
        Assert.False(PopupHelper.Instance.HasActivePopup());
        stage.ExpectNoErrors();
    }

    void EnterTower()
    {
        stage.TapWhenThere("MyStoriesTab");
        stage.Until(() => State == StateName.AIGenStoryHome && stage.CanTap("Tutorial") && Titles.Any());
        stage.Advance(0.6);
    }

    void ScrollToTheEnd()
    {
        for (var count = -1; count != Titles.Count();)
        {
            count = Titles.Count();
            stage.Wheel(new(1100, 500), 40);
            stage.Advance(1.5);
        }
    }

    void Restart()
    {
        program.Boot();
        ArriveAtShelves();
        EnterTower();
    }

    void Order(string hero, string place)
    {
        stage.TapWhenThere("CreateStoryButton");
        stage.TapWhenThere(hero);
        Assert.False(stage.CanTap("Make"));
        stage.Tap(place);
        stage.Tap("Make");
    }

    void Make(string hero, string place)
    {
        Order(hero, place);
        stage.Until(() => AIGenStoryProgressbar.IsShowing);
        stage.Until(() => !AIGenStoryProgressbar.IsShowing);
        stage.Advance(0.6);
    }

    SceneObject TileOf(string title)
    {
        SceneObject? Find() =>
            World.FindAll<RowCellViewAIGenStory>().Find(tile => tile.Data?.Title == title && stage.CanTap(tile.Owner))?.Owner;

        stage.Until(() => Find() is not null, what: $"the tile of {title}");
        return Find()!;
    }

    string Open(string title)
    {
        var tile = TileOf(title);
        var id = tile.Require<RowCellViewAIGenStory>().Data!.Id;
        stage.Tap(tile);
        return id;
    }

    /// <summary>Opens and downloads a story. Gives its folder.</summary>
    string Fetch(string title, bool thenLeave = false)
    {
        var id = Open(title);
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => stage.CanTap("ReadButton"));
        if (thenLeave)
            LeaveDetail();
        return AIGenStoryFolder.Find(id)!;
    }

    void LeaveDetail()
    {
        stage.TapWhenThere("BackButton");
        stage.Until(() => stage.CanTap("Tutorial"));
    }

    void Delete(string title)
    {
        stage.TapWhenThere("CleanUpButton");
        stage.Tap(TileOf(title));
        stage.TapWhenThere("DeleteButton");
        stage.TapWhenThere("Card/DeleteButton");
    }
}
