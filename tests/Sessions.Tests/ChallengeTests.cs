using Pivran.Course;
using Pivran.Desktop;
using Pivran.Game.Helper;
using Pivran.Manager.ReadingChallenge;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class ChallengeTests : StoryTest
{
    static readonly string[] Decorations =
        ["OrnamentGroup", "CandyGroup", "LightStringGroup", "BowGroup", "GiftBoxGroup", "StarGroup"];

    static SceneObject Challenge => World.Find<ChallengeController>()!.Owner;

    static IEnumerable<int> OpenBooks => Challenge.GetAllInChildren<StoryItemController>()
        .Index().Where(book => book.Item.IsUnlocked()).Select(book => book.Index);

    static PopupBase? Popup => PopupHelper.Instance.GetCurrentPopup();

    [Fact]
    public void The_rules_come_once_and_the_first_story_brings_a_gift_and_opens_the_second()
    {
        stage.TapWhenThere("ChallengeButton");
        ClosePopup<PopupChallengeRules>();
        Assert.Equal([0], OpenBooks);
        Assert.False(stage.CanTap("Book2"));
        stage.Until(() => stage.CanTap("Book1"));
        stage.Tap(stage.PointOf("Book2"));
        stage.ExpectSound("lock-rattle");

        stage.Tap("Book1");
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => stage.CanTap("ReadButton"));
        stage.Advance(2);
        stage.Tap("ReadButton");
        ReadToTheEnd();
        Assert.Null(Popup);
        stage.TapWhenThere("BackButton");
        stage.Until(() => Popup is PopupGift);
        Assert.Equal("Shiny ornaments", Text("GiftNameText"));
        ClosePopup<PopupGift>();
        Assert.Equal([0, 1], OpenBooks);
        ExpectGifts(1);

        stage.Tap("ButtonClose");
        Assert.Equal((StateName.HomeStory, "1/6"), (State, Text("ChallengeButton/Gifts")));
        Assert.False(CoverShowsRead(WithGames));
        Assert.Equal(["home_screen_QZ_stories"], Events("qz_reading_challenge_click_icon", "source"));
        Assert.Single(Events("qz_reading_challenge_event_finish_lesson"));

        program.Boot();
        stage.TapWhenThere("ChallengeButton");
        stage.Advance(1);
        Assert.Null(Popup);
        ExpectGifts(1);
        ExpectNoFailures();
    }

    [Fact]
    public void A_book_keeps_its_heart_and_the_download_that_ended_while_the_child_was_away()
    {
        Enter();
        stage.Tap("Book1");
        stage.Until(() => stage.CanTap("BackButton"));
        stage.Tap(World.Find<FavouriteButton>()!.Owner);
        stage.TapWhenThere("DownloadButton");
        stage.Tap("BackButton");
        stage.Until(() => State == StateName.ReadingChallenge && !PendingWork.Any);
        stage.Until(() => ReadingChallengeProgressService.FetchChallengeStories()[0].IsDownloaded);

        stage.Tap("Book1");
        stage.Until(() => stage.CanTap("ReadButton"));
        Assert.True(World.Find<FavouriteButton>()!.IsOn);
    }

    [Fact]
    public void A_double_tap_on_the_way_back_leads_back_one_step_only()
    {
        Enter();
        stage.Tap("Book1");
        TapTwice("BackButton");
        Assert.Equal(StateName.ReadingChallenge, State);

        TapTwice("ButtonClose");
        Assert.True(State == StateName.HomeStory && stage.CanTap("ChallengeButton"));

        void TapTwice(string name)
        {
            stage.Until(() => stage.CanTap(name));
            var place = stage.PointOf(name);
            stage.Tap(place);
            stage.Advance(0.15);
            stage.Tap(place);
            stage.Advance(1);
        }
    }

    [Fact]
    public void The_same_story_read_on_the_shelves_is_no_news_for_the_challenge()
    {
        Enter();
        stage.Tap("ButtonClose");
        stage.Until(() => State == StateName.HomeStory);
        var last = ReadingChallengeProgressService.FetchChallengeStories()[9];
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryCloseBook, new StoryEndData { LessonId = last.Id }));

        Assert.Empty(Events("qz_reading_challenge_completed_all"));
        Assert.Empty(Events("qz_reading_challenge_event_finish_lesson"));
    }

    [Fact]
    public void Rules_that_still_load_when_the_child_leaves_wait_for_the_next_visit()
    {
        stage.TapWhenThere("ChallengeButton");
        stage.Until(() => PopupHelper.Instance.IsBusy());
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.CloseReadingChallenge));
        stage.Advance(1);
        Assert.Equal((StateName.HomeStory, null), (State, Popup));

        stage.Tap("ChallengeButton");
        ClosePopup<PopupChallengeRules>();
    }

    [Theory]
    [InlineData(new[] { 0, 2 }, new[] { 0, 1, 3 }, 1)]
    [InlineData(new[] { 0, 1, 4 }, new[] { 0, 1, 2, 5 }, 2)]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8 }, new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9 }, 5)]
    public void Books_open_after_their_predecessor_and_gifts_by_the_count(int[] read, int[] openBooks, int gifts)
    {
        Record(read);
        Enter();

        Assert.Equal(openBooks, OpenBooks);
        ExpectGifts(gifts);
        Assert.False(Popup is not null || stage.CanTap("CertificateButton"));
    }

    [Fact]
    public void The_tenth_story_leads_through_the_last_gift_to_a_certificate_that_is_saved_as_a_picture()
    {
        program.Host.Keep(Family.Child with { Name = "Bảo An" });
        ReachLastGift();
        ClosePopup<PopupGift>();
        stage.Until(() => Popup is PopupOpenFullGift);
        stage.Until(() => stage.CanTap("ShareButton"), seconds: 3.2 + DoubleTapGuard.Seconds);
        Assert.Contains("cheer", Sounding);
        Assert.Equal("Bảo An", Text("NameText"));

        stage.Tap("ShareButton");
        stage.TapWhenThere("No");
        var photo = Texture.Decode(File.ReadAllBytes(Assert.Single(Directory.GetFiles(SharedFolder.Location, "*.png"))));
        Assert.Equal(stage.Shown("Certificate").Size, photo.Size);
        Assert.Single(Events("qz_reading_challenge_click_social_share_success"));
        Assert.Single(Events("qz_reading_challenge_completed_all"));

        ClosePopup<PopupChallengeCerfiticate>();
        ExpectGifts(6);
        stage.Tap("CertificateButton");
        ClosePopup<PopupChallengeCerfiticate>();
        ExpectNoFailures();
    }

    [Fact]
    public void A_photo_that_cannot_be_written_says_so_and_can_be_tried_again()
    {
        Record(Enumerable.Range(0, 10));
        Enter();
        var blocker = Directory.CreateDirectory(Path.Combine(Folders.Persistent, "capture.png"));
        stage.Tap("CertificateButton");
        stage.TapWhenThere("ShareButton");
        stage.Until(() => stage.CanTap("ShareButton"));
        stage.Shown("FailureNotice");
        Assert.Empty(program.Payloads("share_media"));

        blocker.Delete();
        stage.Tap("ShareButton");
        stage.TapWhenThere("No");
    }

    [Fact]
    public void When_the_host_takes_the_child_away_no_popup_follows()
    {
        ReachLastGift();
        program.Host.GoTo("home_story").Forget();
        stage.Advance(1);

        Assert.Equal((StateName.HomeStory, null), (State, Popup));
    }

    [Fact]
    public void Another_child_who_comes_from_another_home_has_a_challenge_of_his_own_and_returns_there()
    {
        stage.App.Add(StateName.HomeDownloaded, () => new BareHome());
        Record([0, 1, 2]);
        Enter();
        program.Host.GoTo("home_downloaded").Forget();
        stage.ExpectAppState(StateName.HomeDownloaded);
        Assert.Equal("2/6", Text("ChallengeButton/Gifts"));

        program.Host.Choose(Family.Children[1]);
        stage.Until(() => UserData.ProfileID == 2 && State == StateName.HomeDownloaded && stage.CanTap("ChallengeButton"));
        Assert.Equal("0/6", Text("ChallengeButton/Gifts"));
        stage.Tap("ChallengeButton");
        ClosePopup<PopupChallengeRules>();
        Assert.Equal([0], OpenBooks);
        ExpectGifts(0);

        stage.Tap("Book1");
        stage.TapWhenThere("BackButton");
        stage.TapWhenThere("ButtonClose");
        Assert.Equal(StateName.HomeDownloaded, State);
    }

    [Fact]
    public void Books_in_a_new_order_are_shown_in_that_order()
    {
        Enter();
        stage.Tap("ButtonClose");
        program.Server.Publish(TestServer.Library.Challenge with { Stories = [.. TestServer.Library.Challenge.Stories.Reverse()] });
        program.Host.ChooseLanguage("th");
        stage.Until(() => State != StateName.HomeStory);
        stage.TapWhenThere("ChallengeButton");
        stage.Advance(0.5);

        Assert.Equal(ReadingChallengeProgressService.FetchChallengeStories().Select(story => story.Id),
            Challenge.GetAllInChildren<StoryItemController>().Select(book => book.GetStoryId()));
    }

    [Fact]
    public void A_screen_that_arrives_after_the_child_has_left_shows_nothing()
    {
        ObserverManager.TriggerEvent(new StateChannel(StateName.ReadingChallenge, StateStatus.Start));
        ObserverManager.TriggerEvent(new StateChannel(StateName.HomeStory, StateStatus.Start));
        stage.Advance(1);
        Assert.False(Popup is not null || stage.CanTap("ButtonClose"));

        stage.Tap("ChallengeButton");
        ClosePopup<PopupChallengeRules>();
    }

    [Fact]
    public void A_screen_that_cannot_be_loaded_says_so_and_leads_back_home()
    {
        Damage("ReadingChallengeScreenCanvas");
        stage.TapWhenThere("ChallengeButton");
        ExpectMessage(OpenFailure.Other);

        stage.Until(() => State == StateName.HomeStory && stage.CanTap("ChallengeButton"));
    }

    [Fact]
    public void Covers_that_did_not_arrive_are_fetched_at_the_next_visit()
    {
        // Another screen has shown some of them smaller. Those stand in.
        foreach (var story in ReadingChallengeProgressService.FetchChallengeStories().Take(5))
            stage.Await(ImageHelper.GetImageAsync(story.ThumbnailUrl, maxSize: 100, imageType: ImageHelper.ImageType.Story));
        stage.Until(() => !PendingWork.Any);
        program.Server.Faults.Add(new("") { Status = 404 });
        Enter();
        stage.Until(() => !PendingWork.Any);
        var covers = Enumerable.Range(1, 10)
            .Select(book => Challenge.Find($"Book{book}")!.Find("Thumbnail")!.Require<Image>()).ToList();
        Assert.Contains(covers, IsSmall);
        Assert.Contains(covers, IsBlank);

        program.Server.Faults.Clear();
        stage.Tap("ButtonClose");
        stage.TapWhenThere("ChallengeButton");
        stage.Until(() => !covers.Exists(cover => IsSmall(cover) || IsBlank(cover)));

        static bool IsSmall(Image cover) => cover.Sprite!.Size.Y < cover.Owner.Height;
        static bool IsBlank(Image cover) => cover.Sprite!.Name.EndsWith("book-blank");
    }

    static void Record(IEnumerable<int> read)
    {
        var stories = ReadingChallengeProgressService.FetchChallengeStories();
        foreach (var index in read)
            StoryLearningHelperProvider.GetHelper(TYPE_PLAY_STORY.STORY_READING_CHALLENGE).CompleteListening(stories[index].Id);
    }

    void Enter()
    {
        stage.TapWhenThere("ChallengeButton");
        ClosePopup<PopupChallengeRules>();
        stage.Advance(0.2);
    }

    void ReachLastGift()
    {
        Record(Enumerable.Range(0, 9));
        Enter();
        stage.Tap("Book10");
        stage.Until(() => stage.CanTap("BackButton"));
        Record([9]);
        var last = ReadingChallengeProgressService.FetchChallengeStories()[9];
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryCloseBook, new StoryEndData { LessonId = last.Id }));
        stage.Tap("BackButton");
        stage.Until(() => Popup is PopupGift);
    }

    void ClosePopup<T>() where T : PopupBase
    {
        stage.Until(() => Popup is T);
        stage.Advance(0.4);
        stage.Tap(Popup!.Owner.Find("ButtonClose")!);
    }

    /// <summary>The challenge's recorder logs every save at the level of an error.</summary>
    void ExpectNoFailures() => Assert.All(stage.Errors, error => Assert.StartsWith("Saving Reading Challenge", error));

    void ExpectGifts(int count)
    {
        Assert.Equal($"Gifts {count}/6", Text("TextChallengeProgress"));
        Assert.Equal(count, Challenge.GetAllInChildren<GiftBoxController>().Count(box => box.IsOpened()));
        Assert.Equal(Decorations[..count], Decorations.Where(group => Challenge.Find(group)!.ActiveSelf));
    }

    string Text(string name) => stage.Shown(name).Require<Text>().Value;

    sealed class BareHome : AsyncFSMState;
}
