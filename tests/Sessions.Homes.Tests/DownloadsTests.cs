using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Downloaded;
using Pivran.Manager.Home.Downloaded.Utilities;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using static Pivran.Config.StaticStorage;

namespace Pivran.Sessions.Tests;

public sealed class DownloadsTests : HomesTest
{
    const string Other = "Hello, Zur!";

    readonly string[] filesOfOther;

    public DownloadsTests()
    {
        Download(Other);
        GoTo("home_story", StateName.HomeStory);
        filesOfOther = StoryFiles();
        Download(WithGames);
        GoTo("home_audiobook", StateName.HomeAudioBook);
        DownloadAudioBook(Cloud);
        DownloadAudioBook(Frog);
        GoTo("home_downloaded", StateName.HomeDownloaded);
    }

    [Fact]
    public void What_is_listed_shows_its_size_opens_and_leads_back_here()
    {
        var bytes = StoryFiles().Except(filesOfOther).Sum(Files.SizeOf);
        Assert.Equal(DownloadSizeCalculator.FormatSizeForDisplay(bytes), TextOn(Tile<DataStory>(WithGames), "SizeText"));

        stage.Tap(Tile<DataStory>(WithGames).Owner);
        stage.Until(() => stage.CanTap("ReadButton") || stage.CanTap("ButtonHome"));
        stage.TapWhenThere("BackButton");
        ArriveAt(StateName.HomeDownloaded);

        stage.Tap("AudioBooksTab");
        stage.Step(2);
        Assert.EndsWith("kb", TextOn(Album(Frog), "SizeText"));
        stage.Tap(Album(Frog).Owner);
        ExpectPlaying(Frog);
        SkipToLastSeconds();
        ExpectPlaying(Snail);
        ClosePlayer(StateName.HomeDownloaded);
        Assert.Equal([Cloud, Frog, Snail], Titles<DataAudioBook>());
        Assert.True(Shows(Album(Frog), "TagListened"));

        stage.Tap("BackButton");
        ArriveAt(StateName.HomeAudioBook);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Deleting_one_frees_its_files_alone_even_on_a_double_tap_and_brings_the_download_button_back()
    {
        // Playing a game unpacks its zip once more, under the zip's full name.
        var zip = StoryFiles().Except(filesOfOther).First(file => file.StartsWith(StoryDownload.ZipActivitys));
        Files.Write(Path.Combine(StoryDownload.ExtractActivitys, Path.GetFileName(zip), "config.json"), "{}");
        stage.Tap("CleanUpButton");
        stage.Advance(DoubleTapGuard.Seconds);
        var tile = Tile<DataStory>(WithGames).Owner;
        stage.Tap(stage.PointOf(tile) + new Vector2(0, 120));
        Assert.Equal(StateName.HomeDownloaded, State);

        var button = stage.PointOf(tile.Find("DeleteButton")!);
        stage.Tap(button);
        stage.Tap(button);

        Assert.Equal([Other], Titles<DataStory>());
        Assert.Equal(filesOfOther, StoryFiles());
        GoTo("home_story", StateName.HomeStory);
        Assert.False(DownloadScreenController.CleanupMode);
        Download(WithGames);
        GoTo("home_downloaded", StateName.HomeDownloaded);
        Assert.Equal(2, Titles<DataStory>().Length);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void After_the_rescue_of_a_damaged_database_nothing_has_to_be_downloaded_again()
    {
        var database = stage.Database.WorkingPath;
        Runtime.Quit();
        using (var file = File.OpenWrite(database))
            file.Write(new byte[4096]);

        program.Boot();
        GoTo("home_downloaded", StateName.HomeDownloaded);
        Assert.Equal([Other, WithGames], Titles<DataStory>().Order());
        stage.Tap("AudioBooksTab");
        stage.Step(2);
        Assert.Equal([Frog, Cloud], Titles<DataAudioBook>().Order());
    }

    [Fact]
    public void Delete_all_asks_first_and_empties_only_its_own_tab()
    {
        stage.Tap("CleanUpButton");
        stage.Tap("DeleteAllButton");
        stage.TapWhenThere("CancelButton");
        Assert.Equal(2, Titles<DataStory>().Length);

        stage.TapWhenThere("DeleteAllButton");
        stage.TapWhenThere("Card/DeleteButton");
        stage.Advance(0.5);
        Assert.Empty(StoryFiles());
        stage.Shown("Notice");

        stage.Tap("AudioBooksTab");
        stage.Tap("CleanUpButton");
        stage.Tap(Album(Cloud).Owner.Find("DeleteButton")!);
        Assert.Single(Directory.GetFiles(AudioBookDownload.AudioFiles));
        stage.TapWhenThere("DeleteAllButton");
        stage.TapWhenThere("Card/DeleteButton");
        Assert.False(Directory.Exists(AudioBookDownload.AudioFiles));

        ExpectNothingCountsAsDownloaded();
    }

    [Fact]
    public void A_double_tap_reaches_nothing_that_comes_up_under_the_finger()
    {
        stage.Database.Execute("UPDATE Story SET isDownloaded = 1");
        GoTo("home_story", StateName.HomeStory);
        DownloadedDirtyFlags.MarkStoryDirty();
        GoTo("home_downloaded", StateName.HomeDownloaded);
        var count = Titles<DataStory>().Length;

        TapTwice(stage.PointOf("CleanUpButton") + new Vector2(0, 30));
        stage.Tap("DeleteAllButton");
        stage.Until(() => stage.CanTap("CancelButton"));
        TapTwice(stage.PointOf("CancelButton") + new Vector2(-100, -20));
        Assert.Equal(count, Titles<DataStory>().Length);

        TapTwice(stage.PointOf("DoneButton") + new Vector2(0, 30));
        Assert.False(DownloadScreenController.CleanupMode);

        void TapTwice(Vector2 point)
        {
            stage.Tap(point);
            stage.Advance(0.2);
            stage.Tap(point);
            stage.Advance(0.5);
        }
    }

    [Fact]
    public void The_question_about_deleting_all_does_not_follow_the_child_to_another_home()
    {
        stage.Tap("CleanUpButton");
        stage.Tap("DeleteAllButton");
        stage.Until(() => stage.CanTap("CancelButton"));

        GoTo("home_story", StateName.HomeStory);

        Assert.Null(World.Find<PopupDeleteAllDowloadedItems>());
    }

    [Fact]
    public void The_grown_ups_page_deletes_everything_that_was_downloaded()
    {
        program.Host.OpenSettings();
        stage.TapWhenThere("delete_downloads");
        stage.TapWhenThere("Yes");
        stage.Until(() => Titles<DataStory>() is []);
        stage.TapWhenThere("Yes");
        stage.TapWhenThere("CloseSettings");

        Assert.Empty(StoryFiles());
        Assert.False(Directory.Exists(AudioBookDownload.AudioFiles));
        ExpectNothingCountsAsDownloaded();
    }

    [Fact]
    public void Another_child_finds_the_same_files_without_the_marks_and_deletes_them_for_all()
    {
        stage.Tap("AudioBooksTab");
        stage.Step(2);
        stage.Tap(Album(Cloud).Owner);
        ExpectPlaying(Cloud);
        SkipToLastSeconds();
        ExpectPlaying(Frog);
        ClosePlayer(StateName.HomeDownloaded);
        Assert.True(Shows(Album(Cloud), "TagListened"));

        program.Host.Choose(Family.Children.First(child => child.Id != Family.Child.Id));
        stage.Until(() => State != StateName.HomeDownloaded);
        GoTo("home_audiobook", StateName.HomeAudioBook);
        GoTo("home_downloaded", StateName.HomeDownloaded);
        Assert.False(Shows(Album(Cloud), "TagListened"));
        stage.Tap("CleanUpButton");
        stage.Tap(Album(Cloud).Owner.Find("DeleteButton")!);

        GoTo("home_audiobook", StateName.HomeAudioBook);
        Assert.True(Shows(Album(Cloud), "DownloadSign") && Shows(Album(Frog), "PlaySign"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Names_from_a_server_cannot_reach_other_files()
    {
        var before = StoryFiles();
        var story = Tile<DataStory>(WithGames);
        story.Data!.BundleFileName = "../activities";
        stage.Database.Execute("UPDATE StoryActivity SET urlDownload = CASE gameId WHEN 1003 THEN 'a/.zip' ELSE 'a/...' END");

        stage.Tap("CleanUpButton");
        stage.Tap(story.Owner.Find("DeleteButton")!);

        Assert.Equal([Other], Titles<DataStory>());
        Assert.Equal(before, StoryFiles());
    }

    /// <summary>Without the words, which the stories share.</summary>
    static string[] StoryFiles() =>
    [
        .. new[] { StoryDownload.Bundles, StoryDownload.Activitys }.Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*", SearchOption.AllDirectories)).Order(),
    ];

    void ExpectNothingCountsAsDownloaded()
    {
        GoTo("home_audiobook", StateName.HomeAudioBook);
        Assert.True(Shows(Album(Cloud), "DownloadSign") && Shows(Album(Frog), "DownloadSign"));
        GoTo("home_story", StateName.HomeStory);
        Download(WithGames);
        stage.ExpectNoErrors();
    }
}
