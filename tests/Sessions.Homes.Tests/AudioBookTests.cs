using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.AudioBook;
using Pivran.Server;

namespace Pivran.Sessions.Tests;

public sealed class AudioBookTests : HomesTest
{
    public AudioBookTests()
    {
        stage.Tap("AudioBooksTab");
        ArriveAt(StateName.HomeAudioBook);
    }

    [Fact]
    public void A_book_downloads_under_its_cover_plays_and_is_still_heard_and_loved_after_a_restart()
    {
        program.Server.Faults.Add(new(MediaLayout.Audio) { BytesPerSecond = 1_000_000, Times = 1 });
        stage.Tap(Album(Frog).Owner);
        Assert.True(Shows(Album(Frog), "DownloadOverlay"));
        Assert.False(Shows(Album(Cloud), "DownloadOverlay") || stage.CanTap(Album(Frog).Owner));
        stage.Until(() => Shows(Album(Frog), "PlaySign"));
        Assert.Equal(StateName.HomeAudioBook, State);

        stage.Tap(Album(Frog).Owner);
        ExpectPlaying(Frog);
        stage.Tap("Favorite");
        SkipToLastSeconds();
        ExpectPlaying(Snail);
        ClosePlayer();

        Assert.Equal(Frog, Titles<DataAudioBook>()[^1]);
        Assert.True(Shows(Album(Frog), "TagListened") && Shows(Album(Snail), "PlaySign"));
        Assert.False(Shows(Album(Snail), "TagListened"));
        Assert.Equal(["1523002 100", "1523003 0"], Events("qz_learn", "lesson_id", "completed"));
        stage.ExpectNoErrors();

        program.Boot();
        GoTo("home_audiobook", StateName.HomeAudioBook);
        Assert.True(Shows(Album(Frog), "TagListened"));
        stage.Tap(Album(Frog).Owner);
        ExpectPlaying(Frog);
        stage.Shown("Loved");
    }

    [Fact]
    public void A_book_in_which_the_computer_fell_asleep_goes_on_and_does_not_count_as_heard()
    {
        DownloadAudioBook(Frog);
        stage.Tap(Album(Frog).Owner);
        ExpectPlaying(Frog);
        stage.Stall(8 * 60 * 60);
        stage.Advance(1);

        ExpectPlaying(Frog);
        ClosePlayer();
        Assert.False(Shows(Album(Frog), "TagListened"));
    }

    [Fact]
    public void Listen_all_fetches_and_plays_every_book_in_turn()
    {
        var titles = Titles<DataAudioBook>();
        stage.Tap("ListenAll");
        foreach (var title in titles)
        {
            ExpectPlaying(title);
            SkipToLastSeconds();
        }

        stage.Until(() => program.Payloads("end_audio_book").Count == titles.Length);
        ClosePlayer();

        Assert.Equal(JTokenType.Null, program.Payloads("audio_book")[0]["audio_selected_id"]!.Type);
        Assert.All(titles, title => Assert.True(Shows(Album(title), "TagListened")));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_failed_download_is_told_and_the_next_tap_tries_again()
    {
        program.Server.Faults.Add(new(MediaLayout.Audio) { Status = 404 });
        stage.Tap(Album(Cloud).Owner);
        stage.Until(() => stage.CanTap("CloseToast"));
        stage.Advance(1);
        stage.Tap("CloseToast");
        stage.Advance(1);
        Assert.Null(World.Find("CloseToast"));
        Assert.False(Shows(Album(Cloud), "DownloadOverlay"));

        program.Server.Faults.Clear();
        DownloadAudioBook(Cloud);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("<html>Sign in</html>")]
    public void A_book_whose_file_is_gone_or_damaged_is_fetched_again(string? content)
    {
        DownloadAudioBook(Cloud);
        var file = Assert.Single(Directory.GetFiles(StaticStorage.AudioBookDownload.AudioFiles));
        File.Delete(file);
        if (content is not null)
            Files.Write(file, content);

        stage.Tap(Album(Cloud).Owner);

        // The player's sky is there before the player.
        stage.Shown("AudioBookBackdrop");
        ExpectPlaying(Cloud);
    }

    [Fact]
    public void A_damaged_book_that_cannot_be_fetched_again_says_so_and_gets_its_download_sign_back()
    {
        DownloadAudioBook(Cloud);
        Files.Write(Directory.GetFiles(StaticStorage.AudioBookDownload.AudioFiles)[0], "OggS, and no more");
        program.Server.Faults.Add(new(MediaLayout.Audio) { Status = 404 });

        stage.Tap(Album(Cloud).Owner);
        stage.Until(() => World.Find<AudioBookPlayer>() is { } player && TextOn(player, "Status").Contains("try again"));
        ClosePlayer();

        Assert.True(Shows(Album(Cloud), "DownloadSign"));
        Assert.Null(World.Find("AudioBookBackdrop"));
    }

    [Fact]
    public void A_level_narrows_the_grid_but_not_the_playlist()
    {
        stage.Tap("LevelMenu");
        stage.Until(() => stage.CanTap("CloseButton"));
        stage.Advance(0.5);
        stage.Tap(stage.Shown("Levels").Children[1]);
        stage.Until(() => Titles<DataAudioBook>() is [Snail] && stage.CanTap("ListenAll"));
        Assert.Equal("Grade 1", stage.Shown("LevelMenu/Caption").Require<Text>().Value);

        stage.Tap("ListenAll");
        ExpectPlaying(Cloud);
        Assert.Equal(4, program.Payloads("audio_book")[0]["playlist"]!.Count());
    }

    [Fact]
    public void Every_request_for_a_file_is_answered_and_broken_reports_do_not_bar_the_way_back()
    {
        stage.Tap("ListenAll");
        ExpectPlaying(Cloud);
        var line = program.Host.Line;
        object[] requests =
            ["plain", new { audio_id = "x" }, new { audio_id = 1 }, new { audio_id = 1523003 }, new { audio_id = 1523003 }];

        var replies = stage.Await(Task.WhenAll(requests.Select(request => line.Ask("download_audio_book", request))));
        line.Send("end_audio_book", "nonsense");
        line.Send("end_audio_book", new { completed = 100 });
        line.Send("end_audio_book", new { lessonId = "1523003", itemId = "1523003", completed = 99 });
        ClosePlayer();

        Assert.Equal(
            ["False Invalid request format", "False Invalid request format", "False Audio book not found", "True ", "True "],
            replies.Select(reply => $"{reply!["success"]} {reply["error"]}"));
        Assert.True(File.Exists($"{replies[^1]!["localAudioPath"]}"));
        Assert.Empty(SyncAudioHelper.Instance.GetCompletedAudioBooks());
    }

    [Fact]
    public void A_playlist_that_cannot_be_read_leads_back_with_a_message()
    {
        stage.Database.Execute("ALTER TABLE AudioBook RENAME TO Mislaid");

        stage.Tap("ListenAll");

        ExpectMessage(OpenFailure.Other);
        Assert.Equal(StateName.HomeAudioBook, State);
    }
}
