using Pivran.Config;
using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class DetailScreenTests : DetailTest
{
    static readonly string[] Tasks = ["ReadButton", "PlayButton", "SpeakButton"];

    [Fact]
    public void A_download_asks_once_for_the_story_and_its_games_and_then_offers_reading()
    {
        story.IsDownloaded = false;
        story.BundleFileName = "12.bundle";
        AddGames("b.zip", "", "a.zip");
        Show();
        Assert.Equal("", Tappable(Tasks));

        stage.Tap("DownloadButton");
        stage.Tap(stage.PointOf("DownloadButton"));
        screen.DownloadButton.UpdateDownloadProgress(0.4f);

        var request = Assert.IsType<StoryDownloadData>(Assert.Single(asked).Data);
        Assert.Equal(("12", "1012", "5", "12.bundle"), (request.LessonId, request.StoryId, request.LevelId, request.FileBundle));
        Assert.Equal(["b.zip", "a.zip"], request.ActivityFileNames);
        Assert.Equal(0.4f, stage.Shown("DownloadProgress").Require<Image>().FillAmount);

        screen.DownloadButton.SetState(DownloadButtonState.Downloaded);
        Give(Done.Nothing);
        Assert.True(story.IsDownloaded);
        Assert.Equal("ReadButton", Tappable(["DownloadButton", .. Tasks]));
    }

    [Fact]
    public void A_failed_download_says_so_and_begins_anew_at_the_next_tap()
    {
        story.IsDownloaded = false;
        Show();
        stage.Tap("DownloadButton");
        screen.DownloadButton.UpdateDownloadProgress(0.7f);

        screen.DownloadButton.ShowDownloadFailed();
        screen.DownloadButton.UpdateDownloadProgress(0.9f);
        Assert.Equal("DownloadButton", Marked("FailureNotice", "DownloadButton"));

        stage.Tap("DownloadButton");
        Assert.Equal(2, asked.Count);
        Assert.Equal("", Marked("FailureNotice", "DownloadButton"));
        Assert.Equal(0, stage.Shown("DownloadProgress").Require<Image>().FillAmount);
    }

    [Theory]
    [InlineData(Done.Nothing, true, "ReadButton", "", "")]
    [InlineData(Done.Played | Done.Spoken, true, "ReadButton", "", "")]
    [InlineData(Done.Read, true, "ReadButton PlayButton SpeakButton", "ReadButton", "PlayButton")]
    [InlineData(Done.Read, false, "ReadButton SpeakButton", "ReadButton", "SpeakButton")]
    [InlineData(Done.Read | Done.Played, true, "ReadButton PlayButton SpeakButton", "ReadButton PlayButton", "SpeakButton")]
    [InlineData(Done.All, true, "ReadButton PlayButton SpeakButton", "ReadButton PlayButton SpeakButton", "")]
    public void Reading_opens_the_other_tasks_and_the_next_one_pulses(
        Done done, bool hasGames, string open, string ticked, string pulsing)
    {
        if (hasGames)
            AddGames("a.zip");
        Show(done);
        stage.Advance(0.3);

        Assert.Equal(open, Tappable(Tasks));
        Assert.Equal(ticked, Marked("CompletedTag", Tasks));
        Assert.Equal(pulsing, string.Join(' ', Tasks.Where(task => PulseOf(task) > 1)));
        Assert.Equal(!done.HasFlag(Done.Read), screen.Owner.Find("RightArrow")!.ActiveInHierarchy);
        Assert.Equal(hasGames, screen.Owner.Find("SpeakButton")!.AnchoredPosition != Vector2.Zero);
    }

    [Fact]
    public void A_pulsing_button_does_not_grow_from_return_to_return()
    {
        Show(Done.Read);
        for (var visit = 0; visit < 4; visit++)
        {
            stage.Advance(0.45);
            Return(Done.Read);
        }

        stage.Advance(0.45);
        Assert.InRange(PulseOf("SpeakButton"), 1.05f, 1.1f);
    }

    [Theory]
    [InlineData(Done.Nothing)]
    [InlineData(Done.Read)]
    public void A_story_in_a_lesson_is_only_read(Done done)
    {
        AddGames("a.zip");
        Show(done, type: TYPE_PLAY_STORY.STORY_IN_LESSON);

        Assert.Equal("ReadButton", Marked("Label", Tasks));
        Assert.False(screen.Owner.Find("RightArrow")!.ActiveInHierarchy);
    }

    [Fact]
    public void The_heart_is_stored_and_reported_but_only_when_it_is_tapped()
    {
        story.IsFavourite = true;
        Show(type: TYPE_PLAY_STORY.STORY_READING_CHALLENGE);
        Assert.Equal("Favourite", Marked("OnStateVisual", "Favourite"));

        stage.Tap("Favourite");
        Assert.False(story.IsFavourite);
        stage.Tap("Favourite");

        Assert.True(stage.Database.Table<Data.Models.ORM.StoryProgress>().Single().isFavorite);
        var events = stage.Host.Events("qz_click_favorite");
        Assert.Equal([0, 1], events.Select(sent => (int)sent["semantic_properties"]!["value"]!));
        Assert.Equal(207, (int)events[0]["custom_properties"]!["course_id"]!);
    }

    [Fact]
    public void The_title_is_spoken_word_by_word_but_not_on_the_return()
    {
        PackTitle();
        Show();
        Assert.Equal("The", RedLetters());
        stage.Advance(0.5);
        Assert.Equal("Red", RedLetters());
        stage.Advance(2);
        Assert.Equal("Hen", RedLetters());
        stage.ExpectSound("title");

        Return(Done.Read);
        stage.Advance(1);
        Assert.Empty(stage.Sounds);
    }

    [Fact]
    public void A_bundle_name_that_leaves_its_folder_is_not_opened()
    {
        PackTitle("../outside.bundle");
        Show();

        Assert.Empty(stage.Sounds);
        Assert.True(stage.CanTap("ReadButton"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_long_title_stays_on_its_board_and_is_never_read_as_markup(bool journey)
    {
        story.Title = "<b>The Very Long Night of the Lanterns, When Zur and All His Friends Went Looking for the Star That Fell";
        Show(journey: journey);

        var title = stage.Shown(journey ? "JourneyTitle" : "StoryTitle").Require<Text>();
        Assert.Equal(story.Title, title.PlainValue);
        Assert.True(title.TextBounds.Height <= title.Owner.Height && title.TextBounds.Width <= title.Owner.Width);
    }

    [Fact]
    public void The_cup_leads_back_by_itself_when_its_sound_is_over()
    {
        Show(Done.Read);
        Return(Done.All, withCup: true);
        stage.Advance(2.2);
        Assert.False(WentBack);

        stage.Until(() => WentBack, seconds: 3);
        stage.ExpectSound("cup-won");
        Assert.Single(stage.Host.Events("qz_learn"));
    }

    [Theory]
    [InlineData("BackButton", 1)]
    [InlineData("ReadButton", 0)]
    public void A_tap_during_the_cup_takes_the_place_of_the_return(string button, int reports)
    {
        Show(Done.Read);
        Return(Done.All, withCup: true);

        stage.Tap(button);
        stage.Advance(6);

        Assert.Single(asked);
        Assert.Equal(reports, stage.Host.Events("qz_learn").Count);
    }

    [Theory]
    [InlineData(true, Done.Read, 3, 1, 33)]
    [InlineData(true, Done.Read | Done.Spoken, 3, 2, 67)]
    [InlineData(false, Done.Read, 2, 1, 50)]
    [InlineData(false, Done.All, 2, 2, 100)]
    public void Leaving_reports_the_stored_tasks(bool hasGames, Done done, int total, int finished, int completed)
    {
        if (hasGames)
            AddGames("a.zip");
        SyncStoryHelper.Instance.CompleteListening("12");
        if (done == Done.All)
            SyncStoryHelper.Instance.CompleteLearning("12");
        else if (done.HasFlag(Done.Spoken))
            SyncStoryHelper.Instance.CompleteSpeaking("12");
        Show();
        stage.Advance(3);

        stage.Tap("BackButton");

        var sent = Assert.Single(stage.Host.Events("qz_learn"))["custom_properties"]!;
        string[] keys = ["total", "finished", "completed", "time_spent"];
        Assert.Equal([total, finished, completed, 3], keys.Select(key => (int)sent[key]!));
    }

    [Fact]
    public void A_story_whose_id_is_no_number_can_still_be_left()
    {
        story.Id = "odd";
        Show();

        stage.Tap("BackButton");

        Assert.True(WentBack);
    }

    float PulseOf(string task) => screen.Owner.Find(task)!.Find("AnimatedRectTransform")!.Scale.X;

    string RedLetters() => string.Concat(stage.Shown("StoryTitle").Require<Text>().Characters
        .Where(letter => letter.IsVisible && letter.Colors[0] == new Color(1, 0, 0)).Select(letter => letter.Value));

    void PackTitle(string bundle = "12.bundle")
    {
        var sound = File.ReadAllBytes(Path.Combine(TestServer.Repository, "src/Shared/Sounds/tap.ogg"));
        var path = Path.GetFullPath(bundle, StaticStorage.StoryDownload.Bundles);
        Files.Write(path, AssetContainer.Pack("12", [("title.ogg", sound)]));
        story.BundleFileName = bundle;
        story.TitleAudioPath = "audio/title.ogg";
        story.TitleSyncData = WordSyncParser.ParseTitleSyncData("""
            [{"w":"The","s":0,"e":300,"ts":0,"te":2},{"w":"Red","s":400,"e":700,"ts":4,"te":6},
             {"w":"Hen","s":800,"e":1200,"ts":8,"te":10}]
            """);
    }
}
