using System.Diagnostics;
using System.Runtime.Versioning;
using static Pivran.Engine.VideoEvent;

namespace Pivran.Engine.Tests;

public sealed class VideoPlayerTests : IDisposable
{
    readonly Stage stage = new();
    readonly VideoPlayer player;
    readonly List<VideoEvent> events = [];

    public VideoPlayerTests()
    {
        player = new SceneObject("Player").Add<VideoPlayer>();
        player.Happened += events.Add;
    }

    int NumberShown => NumberedFilm.NumberOn(player.Texture!);

    string FilmPath => Path.Combine(stage.DataFolder, "film.mp4");

    public void Dispose() => stage.Dispose();

    [FilmFact]
    public void A_film_waits_on_its_first_picture_then_shows_each_once_and_ends_at_its_full_length()
    {
        Open(seconds: 2.5);
        stage.Advance(1);
        Assert.Equal((0, 0.0, 160, 90, 75), (NumberShown, player.Time, player.Width, player.Height, player.FrameCount));
        Assert.Equal(30, player.FrameRate, 0.001);

        List<int> shown = [];
        stage.Stepped += () => shown.Add(NumberShown);
        player.Play();
        stage.Until(() => player.IsFinished);

        Assert.Equal(Enumerable.Range(0, 75), shown.Distinct());
        Assert.Equal([Ready, FirstFrame, Started, Finished], events);
        Assert.Equal(player.Duration, player.Time);
        Assert.InRange(player.Duration, 2.5, 2.55);
        Assert.False(player.IsPlaying);
        ExpectNoDecoder();
    }

    [FilmTheory]
    [InlineData("")]
    [InlineData("-use_editlist 0")]
    [InlineData("-movflags frag_keyframe+empty_moov")]
    [InlineData("-an")]
    [InlineData("-af atrim=0:0.5")]
    public void A_seek_shows_the_exact_frame_beside_key_frames_and_at_both_ends(string options)
    {
        Open(seconds: 3, options.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        foreach (var frame in new[] { 89, 0, 1, 29, 30, 31, 59 })
        {
            player.SeekToFrame(frame);
            stage.Until(() => !player.IsSeeking);
            Assert.Equal((frame, frame), (NumberShown, player.Frame));
        }

        player.Seek(1000);
        player.Play();
        stage.Until(() => player.IsFinished);
        Assert.Equal(89, NumberShown);
    }

    [FilmTheory]
    [InlineData(1.0, "")]
    [InlineData(1.03, "-use_editlist 0")]
    [InlineData(0.97, "-movflags frag_keyframe+empty_moov")]
    public void Sound_stays_with_the_picture_over_a_pause_and_a_seek_whatever_the_pace_of_the_device(double pace, string options)
    {
        Open(seconds: 7, options.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var finder = new BeepFinder();
        List<int> framesAtBeeps = [];
        var mixedUntil = Clock.RealTime * pace;
        stage.Stepped += () =>
        {
            for (var burst = new float[1024]; mixedUntil < Clock.RealTime * pace; mixedUntil += 512.0 / Mixer.Rate)
            {
                Mixer.Mix(burst);
                if (finder.Find(burst) is not null) framesAtBeeps.Add(NumberShown);
            }
        };

        player.Play();
        stage.Until(() => player.Time > 0.5);
        player.Pause();
        stage.Advance(2);
        player.Play();
        stage.Until(() => player.Time > 4.5);
        player.Seek(5.6);
        stage.Until(() => player.IsFinished);

        // Without an edit list, the encoder's delays put the sound up to two frames early in the file itself.
        Assert.Equal([1, 2, 3, 4, 6], framesAtBeeps.Select(frame => (frame + 15) / 30).Where(second => second > 0));
        Assert.All(framesAtBeeps, frame => Assert.InRange((frame + 15) % 30 - 15, options == "" ? -1 : -3, 1));
    }

    [FilmFact]
    public void After_a_long_hang_the_film_waits_for_its_decoder_and_goes_on()
    {
        Open(seconds: 3);
        player.Play();
        stage.Advance(0.2);
        stage.Stall(20);
        stage.Until(() => !player.IsStalled);

        Assert.InRange(player.Time, 1, 1.5);
        Assert.Equal((int)(player.Time * 30 + 0.001), NumberShown);
        stage.Until(() => player.IsFinished);
        Assert.Equal([Ready, FirstFrame, Started, Stalled, Unstalled, Finished], events);
    }

    [FilmFact]
    public void Stopping_keeps_the_picture_a_loop_never_finishes_and_the_next_film_starts_clean()
    {
        Open(seconds: 1);
        player.Loop = true;
        player.Play();
        stage.Advance(2.6);
        player.Stop();
        ExpectNoDecoder();
        Assert.InRange(NumberShown, 12, 19);
        Assert.DoesNotContain(Finished, events);

        var stoppedAt = player.Frame;
        player.Play();
        stage.Until(() => player.Frame != stoppedAt);
        Assert.Equal(stoppedAt + 1, NumberShown);

        player.OpenFile(FilmPath);
        Assert.Equal((0.0, 0.0, null, false), (player.Time, player.Duration, player.Texture, player.IsPlaying));
    }

    [FilmTheory]
    [InlineData("missing", VideoError.NotFound)]
    [InlineData("empty", VideoError.Damaged)]
    [InlineData("foreign", VideoError.Damaged)]
    [InlineData("cut", VideoError.Damaged)]
    [InlineData("cut while open", VideoError.Damaged)]
    [InlineData("no ffmpeg", VideoError.NoDecoder)]
    public void A_bad_file_gives_the_error_and_never_finishes(string fault, VideoError expected)
    {
        var whole = File.ReadAllBytes(NumberedFilm.Make(FilmPath, seconds: 3));
        if (fault == "missing") File.Delete(FilmPath);
        if (fault == "empty") File.WriteAllBytes(FilmPath, []);
        if (fault == "foreign") File.WriteAllText(FilmPath, "#EXTM3U\n#EXTINF:1,\nfile:///etc/passwd\n");
        if (fault == "cut") File.WriteAllBytes(FilmPath, whole[..^300]);
        if (fault == "no ffmpeg") Ffmpeg.Location = null;
        player.OpenFile(FilmPath);
        player.Play();
        if (fault == "cut while open")
        {
            stage.Until(() => events.Contains(Started));
            File.WriteAllBytes(FilmPath, whole[..(whole.Length / 2)]);
            player.Seek(0);
            stage.Until(() => !player.HasControl);

            // Some builds of ffmpeg notice it themselves.
            expected = player.Error == VideoError.DecoderFailed ? player.Error : expected;
        }

        ExpectFailure(expected);
    }

    [FilmTheory]
    [InlineData(404, VideoError.NotFound)]
    [InlineData(500, VideoError.Network)]
    [InlineData(200, VideoError.Network)]
    public void A_server_that_refuses_or_goes_away_gives_the_error(int status, VideoError expected)
    {
        using var server = new HandServer(stage);
        player.OpenUrl($"{server.Address}/film.mp4");
        player.Play();
        var request = server.Next();
        if (status == 200) request.Begin(status, "the first bytes", "Content-Length: 100000");
        else request.Answer(status);
        request.HangUp();

        ExpectFailure(expected);
    }

    [FilmFact]
    public void An_address_cannot_name_a_local_file()
    {
        player.OpenUrl(new Uri(NumberedFilm.Make(FilmPath, seconds: 1)).AbsoluteUri);
        ExpectFailure(VideoError.NotFound);
    }

    [FilmTheory]
    [UnsupportedOSPlatform("windows")]
    [InlineData("rawvideo", "KILL")]
    [InlineData("rawvideo", "STOP")]
    [InlineData("f32le", "KILL")]
    [InlineData("f32le", "STOP")]
    public void A_decoder_that_dies_or_hangs_gives_the_error(string format, string signal)
    {
        if (OperatingSystem.IsWindows()) return;

        // A stand-in that notes the process number and then becomes ffmpeg.
        NumberedFilm.Make(FilmPath, seconds: 6);
        var (standIn, note) = (Path.Combine(stage.DataFolder, "ffmpeg"), Path.Combine(stage.DataFolder, "pid"));
        File.WriteAllText(
            standIn, $"#!/bin/sh\ncase \"$*\" in *{format}*) echo $$ > '{note}';; esac\nexec '{Ffmpeg.Location}' \"$@\"\n");
        File.SetUnixFileMode(standIn, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Ffmpeg.Location = standIn;
        player.OpenFile(FilmPath);
        player.Play();
        stage.Until(() => player.Time > 0.2);

        VideoPlayer.SilenceLimit = TimeSpan.FromSeconds(signal == "STOP" ? 1 : 15);
        Process.Start("/bin/sh", ["-c", $"kill -{signal} $(cat '{note}')"]).WaitForExit();

        ExpectFailure(VideoError.DecoderFailed);
    }

    [FilmFact]
    public void A_fetched_film_and_its_decoders_go_with_the_player()
    {
        using var server = TestServer.Empty();
        server.Put("film.mp4", File.ReadAllBytes(NumberedFilm.Make(FilmPath, seconds: 5)));
        var leftOver = Path.Combine(Directory.CreateDirectory(Path.Combine(Folders.Temporary, "FetchedFilms")).FullName, "old.mp4");
        File.WriteAllText(leftOver, "of a program that was killed");
        player.OpenUrl(server.Url("film.mp4"));
        player.Seek(1);
        stage.Until(() => player.Texture is not null && !player.IsSeeking);
        Assert.Equal((30, 2), (NumberShown, Ffmpeg.RunningCount));

        player.Owner.DestroyNow();

        Assert.Equal(Closing, events[^1]);
        ExpectNoDecoder();
    }

    [FilmFact]
    public void A_film_from_a_bundle_can_be_sought_while_the_screen_is_filmed()
    {
        player.OpenClip(new VideoClip("film", File.ReadAllBytes(NumberedFilm.Make(FilmPath, seconds: 1))));
        stage.Until(() => player.Texture is not null);
        var recorder = new SceneObject("Recorder").Add<ScreenRecorder>();
        recorder.StartRecording();

        player.SeekToFrame(15);
        stage.Until(() => !player.IsSeeking);
        Assert.Equal(15, NumberShown);

        player.Close();
        recorder.Owner.DestroyNow();
        ExpectNoDecoder();
    }

    [FilmFact]
    public void Subtitles_follow_the_time_and_an_empty_text_clears_them()
    {
        Open(seconds: 3);
        List<string> cues = [];
        player.Happened += what => cues.AddRange(what == SubtitleChanged ? [player.Subtitles!.Text] : []);
        Assert.False(player.Subtitles!.LoadSubtitlesSRT("<html>Not found</html>"));
        Assert.True(player.Subtitles.LoadSubtitlesSRT(
            "1\r\n00:00:00,500 --> 00:00:01,000 X1:10\r\n<i>Two</i>\r\nlines\r\n\r\n2\r\n00:00:01,500 --> 00:00:03,000\r\n1 < 2"));

        player.Play();
        stage.Until(() => player.Time > 2);
        player.Subtitles.LoadSubtitlesSRT("");
        stage.Step();

        Assert.Equal(["Two\nlines", "", "1 < 2", ""], cues);
    }

    [FilmTheory]
    [InlineData("1\n0:0:0,0 --> 0:0:1,0\nOne\n2\n0:0:1,0 --> 0:0:2,0\nTwo", "One")]
    [InlineData("0:0:0,0 --> 0:0:1,0\n{\\an8}Count\n3\n\n", "Count\n3")]
    [InlineData("0:0:0,0 --> 0:0:2,0\nZur\n\n0:0:0,0 --> 0:0:1,0\nPip", "Zur\nPip")]
    [InlineData("0:0:0,0 --> 0:0:2,0\n\n2\n0:0:5,0 --> 0:0:6,0\nLater", "")]
    public void An_untidy_subtitle_file_shows_only_its_words(string srt, string expected)
    {
        Open(seconds: 1);
        player.Subtitles!.LoadSubtitlesSRT(srt);
        stage.Step();

        Assert.Equal(expected, player.Subtitles.Text);
    }

    [FilmFact]
    public void The_framework_reads_the_picture_size_and_finds_its_decoder()
    {
        var framework = new FfmpegFramework();
        var track = framework.ReadTracks(NumberedFilm.Make(FilmPath, seconds: 1)).Single(each => each.Width > 0);

        Assert.Equal(("video/avc", 160, 90), (track.MimeType, track.Width, track.Height));
        Assert.NotNull(framework.FindDecoder(track));
        Assert.Null(framework.FindDecoder(track with { MimeType = "video/odd" }));
    }

    void Open(double seconds, params string[] options)
    {
        player.OpenFile(NumberedFilm.Make(FilmPath, seconds, options: options));
        stage.Until(() => player.Texture is not null && !player.IsSeeking);
    }

    void ExpectFailure(VideoError expected)
    {
        stage.Until(() => !player.HasControl);
        player.Play();
        stage.Advance(7);
        Assert.Equal((expected, false), (player.Error, player.IsPlaying));
        Assert.Single(events, Error);
        Assert.DoesNotContain(Finished, events);
        ExpectNoDecoder();
    }

    void ExpectNoDecoder() => stage.UntilHeard(() => Ffmpeg.RunningCount == 0
        && (!Directory.Exists(Folders.Temporary) || Directory.GetFiles(Folders.Temporary, "*", SearchOption.AllDirectories) is []));
}
