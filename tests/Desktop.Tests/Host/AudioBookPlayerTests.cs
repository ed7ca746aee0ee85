using Pivran.Support.NativeBridge;

namespace Pivran.Desktop.Tests;

public sealed class AudioBookPlayerTests : IDisposable
{
    static readonly string LongSound = Sound("theme"), ShortSound = Sound("fanfare");

    readonly WholeProgram program = WholeProgram.Booted();

    Stage Stage => program.Stage;

    /// <summary>The player's reports, as "start 5", "end 5 100" and "close".</summary>
    IEnumerable<string> Told =>
        from message in program.Messages
        where message.type is "start_audio_book" or "end_audio_book" or "close_audio_book"
        select $"{message.type!.Split('_')[0]} {message.payload?["lessonId"]} {message.payload?["completed"]}".Trim();

    public void Dispose() => program.Dispose();

    [Fact]
    public void The_chosen_book_is_heard_to_its_end_and_the_next_is_fetched_and_follows()
    {
        Open(selected: 5, (4, LongSound), (5, ShortSound), (6, null));

        AnswerDownload(1, LongSound);
        Stage.Until(() => Stage.Sounds.Contains("theme"));
        Stage.Tap("ClosePlayer");
        Stage.Step(2);

        Assert.Equal(["start 5", "end 5 100", "start 6", "end 6 0", "close"], Told);
        Assert.Equal(6, (int?)program.Payloads("download_audio_book")[0]["audio_id"]);
        Assert.Equal("105", (string?)program.Payloads("end_audio_book")[0]["itemId"]);
        Assert.True(FlutterHelper.Instance.IsTarnelVisible);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void A_book_goes_on_from_where_it_was_paused_or_dragged_to()
    {
        Open(selected: null, (5, LongSound));
        Stage.Until(() => Stage.Sounds.Contains("theme"));
        var speaker = Stage.Shown("AudioBookPlayer").Require<AudioSource>();

        Stage.Advance(3);
        Stage.Tap("Play");
        Stage.Advance(10);
        Assert.False(speaker.IsPlaying);
        Stage.Tap("Play");
        Assert.InRange(speaker.Time, 3, 3.5);

        Stage.Drag("Progress", Stage.PointOf("Track") + new Vector2(5, 0));
        Stage.Step();
        Assert.True(speaker.IsPlaying);
        Stage.Tap("Favorite");
        Stage.Tap("ClosePlayer");

        Assert.Equal(["start 5", "end 5 50", "close"], Told);
        Assert.Equal(
            """{"id":5,"value":true,"audio_book_id":105,"is_paid_lesson":false,"level_id":46,"category_id":1}""",
            Assert.Single(program.Payloads("update_favorite_audio_book")).ToString(Newtonsoft.Json.Formatting.None));
    }

    [Fact]
    public void A_book_waits_while_the_window_is_not_in_front_and_then_sounds_alone()
    {
        Open(selected: null, (5, LongSound));
        Stage.Until(() => Stage.Sounds.Contains("theme"));
        var speaker = Stage.Shown("AudioBookPlayer").Require<AudioSource>();
        Stage.Advance(2);

        Runtime.SetFocused(false);
        Stage.Advance(10);
        Runtime.SetFocused(true);
        Stage.Advance(1);

        Assert.Equal([speaker], World.FindAll<AudioSource>().Where(source => source.IsPlaying));
        Assert.InRange(speaker.Time, 2.8, 3.5);
        Assert.Equal(["start 5"], Told);
    }

    [Fact]
    public void A_failed_download_is_tried_again_by_the_play_button_and_a_late_one_starts_nothing()
    {
        Open(selected: 5, (5, null));

        AnswerDownload(1, path: "");
        Stage.Until(() => Stage.Shown("Status").Require<Text>().Value.Contains("try again"));
        Stage.Tap("Play");
        Stage.Tap("ClosePlayer");
        AnswerDownload(2, ShortSound);
        Stage.Advance(1);

        Assert.Equal(["close"], Told);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void Before_the_window_closes_the_module_hears_the_player_close_and_has_a_frame_to_record_it()
    {
        Open(selected: 5, (5, ShortSound), (6, LongSound));
        Stage.Until(() => Told.Contains("start 6"));
        long? heardAt = null;
        FlutterHelper.Instance.RegisterNativeRequest("close_audio_book", _ => heardAt = Clock.Frame);

        Stage.Await(program.Session.Host.TakeLeave());

        Assert.Equal(["start 5", "end 5 100", "start 6", "end 6 0", "close"], Told);
        Assert.True(heardAt + 1 < Clock.Frame);
    }

    [Fact]
    public void An_empty_playlist_hands_back_to_the_module()
    {
        Open(selected: null);

        Stage.Until(() => Told.Contains("close") && World.Find<AudioBookPlayer>() is null);
        Stage.ExpectNoErrors();
    }

    static string Sound(string name) => Path.Combine(TestServer.Repository, $"src/Shared/Sounds/{name}.ogg");

    void Open(int? selected, params (int Id, string? Path)[] books)
    {
        // The home's music is one of these sounds too.
        program.Host.Line.Send("change_bg_music", new { visible = false });
        Stage.Advance(1);
        Stage.Sounds.Clear();
        FlutterHelper.Instance.SendToNative("audio_book", new
        {
            audio_selected_id = selected,
            playlist = books.Select(book =>
                new { id = book.Id, localAudioPath = book.Path, levelId = 46, categoryId = 1, audioBookId = book.Id + 100 }),
        });
    }

    void AnswerDownload(int number, string path)
    {
        List<NativeBridgeData> Requests() =>
            program.Messages.FindAll(message => message is { type: "download_audio_book", response: true });

        Stage.Until(() => Requests().Count == number);
        var reply = new { localAudioPath = path, error = path == "" ? "Download canceled" : "", success = path != "" };
        FlutterHelper.Instance.SendToNative(Requests()[^1].id!, "download_audio_book", reply);
    }
}
