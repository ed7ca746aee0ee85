using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.Tooltips;

namespace Pivran.Sessions.Tests;

public sealed class ReadingTests : StoryTest
{
    [Fact]
    public void Every_story_reads_to_its_end_and_its_cover_shows_that_after_a_restart_to_that_child_only()
    {
        var titles = stage.Await(World.Find<CourseDependency>()!.CourseDataManager.StoryRepository
            .GetStoriesByPageAsync(Family.Child.Id, null, null)).ConvertAll(story => story.Title);

        // Films play in real time and AI stories wait for answers: both have tests of their own.
        titles.RemoveAll(title => TestServer.Library.Main.Stories.Any(
            story => story.Name == title && story.StoryInfo.Type is Server.StoryInfo.Video or Server.StoryInfo.AI));
        Assert.True(titles.Count >= 30);
        foreach (var title in titles)
        {
            Assert.False(CoverShowsRead(title));
            var story = Download(title);
            stage.TapWhenThere("ReadButton");
            var pages = ReadToTheEnd();
            Assert.Equal($"{story.Id} read {story.TotalPageCount} {pages} 100 1",
                Events("qz_learn_stories_task_v2", "lesson_id", "task", "total", "finished", "completed", "is_completed")[^1]);
            stage.TapWhenThere("BackButton");
            ArriveAtShelves();
            Assert.True(CoverShowsRead(title), title);
        }

        program.Boot();
        ArriveAtShelves();
        Assert.All(titles, title => Assert.True(CoverShowsRead(title) && CoverOf(title).Data!.IsDownloaded));
        program.Host.Choose(Family.Children[1]);
        stage.ExpectAppState(StateName.CheckUpdateData);
        ArriveAtShelves();

        // The covers are replaced when a worker has read them.
        stage.Advance(0.1);
        Assert.All(titles, title => Assert.False(CoverShowsRead(title)));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_story_that_a_link_has_opened_is_marked_on_the_shelves_too()
    {
        const string title = "Hello, Zur!";
        program.Host.Line.Send("open_story", new { storyId = int.Parse(CoverOf(title).Data!.Id) });
        stage.TapWhenThere("DownloadButton");
        stage.TapWhenThere("Favourite");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.TapWhenThere("BackButton");
        ArriveAtShelves();

        Assert.True(CoverShowsRead(title) && CoverOf(title).Data!.IsFavourite);
    }

    [Fact]
    public void The_shelves_keep_their_place_during_the_first_visit()
    {
        var shelves = stage.Shown("Shelves").Require<RecycledList>();
        shelves.ScrollPosition = 500;
        stage.Tap(World.FindAll<RowCellViewStory>().First(cover => stage.CanTap(cover.Owner)).Owner);

        stage.TapWhenThere("BackButton");
        stage.Advance(1);

        stage.ExpectSound("pop");
        Assert.Equal(500, shelves.ScrollPosition);
    }

    [Fact]
    public void A_book_that_is_closed_early_is_reported_and_does_not_count()
    {
        var story = Download(WithGames);
        stage.TapWhenThere("ReadButton");
        stage.TapWhenThere("MenuButton");
        stage.Advance(1);
        stage.TapWhenThere("EndButton");
        stage.TapWhenThere("BackButton");
        ArriveAtShelves();

        Assert.False(CoverShowsRead(WithGames));
        Assert.Equal([$"1 {100 / story.TotalPageCount} 0 205"],
            Events("qz_learn_stories_task_v2", "finished", "completed", "is_completed", "course_id"));
        Assert.Contains(program.Payloads("tarnel_operation_succeed"), sent => $"{sent["operation"]}" == "content_open");
        Assert.DoesNotContain(program.Payloads("tarnel_operation_fail"), sent => $"{sent["operation"]}" == "content_open");
    }

    [Fact]
    public void The_tour_of_the_books_does_not_open_over_the_menu()
    {
        Download(WithGames);
        stage.TapWhenThere("ReadButton");
        stage.TapWhenThere("MenuButton");
        stage.Advance(1);
        stage.Until(() => !Sounding.Any());
        stage.Advance(3);

        Assert.True(stage.CanTap("EndButton"));
        Assert.Null(World.Find<StoryControlTooltipView>());
    }

    [Fact]
    public void A_hand_shows_how_to_go_on_once_the_page_was_read_and_the_child_waits()
    {
        Download(WithGames);
        stage.TapWhenThere("ReadButton");
        stage.Until(() => World.Find<PictureBookController>() is not null && !IsBehindTransition);
        var (book, hand) = (World.Find<PictureBookController>()!, World.Find<SwipeHint>()!.Owner.Find("Hand")!);
        stage.Until(() => hand.ActiveSelf);
        Assert.False(book.IsNarrationPlaying);

        Swipe();
        Assert.False(hand.ActiveSelf);
        stage.Until(() => hand.ActiveSelf);
        stage.Tap("MenuButton");
        stage.Advance(10);
        Assert.False(hand.ActiveSelf);
    }

    [Fact]
    public void A_child_who_cannot_read_the_buttons_taps_the_book_itself()
    {
        var story = OpenDetail(WithGames);
        stage.TapWhenThere("Easel/Card");
        stage.Until(() => story.IsDownloaded);
        stage.TapWhenThere("Easel/Card");
        stage.Until(() => State == StateName.StoryLearning);
    }

    [Fact]
    public void A_failed_download_can_be_tapped_again()
    {
        var story = OpenDetail(WithGames);
        program.Server.Faults.Add(new(MediaLayout.Activities) { Status = 404 });
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => World.Find("FailureNotice") is not null);
        Assert.False(story.IsDownloaded);
        stage.Until(() => World.Find<TroubleView>()?.Shown == Trouble.MissingMedia);

        program.Server.Faults.Clear();
        stage.Tap("DownloadButton");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
    }

    [Fact]
    public void A_cover_that_the_server_did_not_deliver_comes_with_the_download()
    {
        program.Server.Faults.Add(new("/media") { Status = 404, Times = 1000 });
        OpenDetail(WithGames);
        stage.Until(() => stage.Errors.Any(error => error.Contains("[RowCellViewStory]")));
        stage.Advance(1);
        var card = World.Find<StoryWidget>()!.Owner;
        var withoutCover = Pictures();

        program.Server.Faults.Clear();
        stage.Tap("DownloadButton");

        stage.Until(() => !Pictures().SequenceEqual(withoutCover), what: "the cover");
        stage.TapWhenThere("BackButton");
        ArriveAtShelves();

        Texture?[] Pictures() => [.. card.GetAllInChildren<Image>().Select(image => image.Sprite?.Texture)];
    }

    [Fact]
    public void A_download_runs_on_while_the_child_is_away_and_is_not_started_twice()
    {
        var story = OpenDetail(WithGames);
        program.Server.Faults.Add(new(MediaLayout.Stories) { BytesPerSecond = 1000 });
        stage.TapWhenThere("DownloadButton");
        stage.Step(2);
        stage.Tap("BackButton");

        // The stage's time stands still during the download.
        while (World.Find<DoubleTapGuard>() is not null) stage.Stall(0.1);
        ArriveAtShelves();
        OpenDetail(WithGames);

        stage.ExpectLogged($"Restoring active download state for story {story.Id}");
        Assert.False(stage.CanTap("DownloadButton"));
        Assert.Equal([story.Id], Events("qz_learn_story_download", "stories_id"));
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("no bundle")]
    [InlineData("one damaged picture")]
    public void A_bundle_that_does_not_open_leads_back_with_a_message_and_can_be_downloaded_again(string damage)
    {
        var story = Download(WithGames);
        stage.TapWhenThere("BackButton");
        ArriveAtShelves();
        var bundle = Path.Combine(StaticStorage.StoryDownload.Bundles, story.BundleFileName);
        if (damage == "gone")
            File.Delete(bundle);
        else if (damage == "no bundle")
            File.WriteAllText(bundle, "Sign in to use this network");
        else
            Spoil(bundle);

        OpenDetail(WithGames);
        stage.TapWhenThere("ReadButton");
        ExpectMessage(OpenFailure.DamagedDownload);

        Assert.Empty(Events("qz_learn_stories_task_v2"));
        Assert.Contains("load_story_content_failed",
            program.Payloads("tarnel_operation_fail").Select(sent => $"{sent["error_message"]}"));
        Assert.False(DataRepositoryHelper.Instance.GetStoryDetailById(int.Parse(story.Id))!.isDownloaded);
        stage.Tap("DownloadButton");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        Assert.True(story.IsCompleted);
    }

    [Fact]
    public void A_kind_of_story_that_has_no_reader_or_no_detail_screen_says_so_and_leads_back()
    {
        var story = Download(WithGames);
        story.StoryType = (StoryType)99;
        stage.TapWhenThere("ReadButton");
        stage.Sounds.Clear();
        ExpectMessage(OpenFailure.OtherInStory);
        stage.Until(() => stage.CanTap("ReadButton"));
        Assert.DoesNotContain("the-cat-s-flying-hat", stage.Sounds);

        stage.Tap("BackButton");
        ArriveAtShelves();
        stage.Tap(CoverOf(WithGames).Owner);
        ExpectMessage(OpenFailure.OtherInStory);
        ArriveAtShelves();
    }
}
