using SkiaSharp;

namespace Pivran.Engine.Tests;

public sealed class ScreenRecorderTests : IDisposable
{
    static readonly Color Red = new(0.9f, 0.1f, 0.1f), Green = new(0.1f, 0.8f, 0.2f);
    static readonly Vector2 Top = new(0.5f, 0.8f), Bottom = new(0.5f, 0.2f);

    readonly Stage stage = new();
    readonly List<FilmProblem> problems = [];
    readonly ScreenRecorder recorder;
    readonly Image sky;
    readonly AudioSource narrator;

    public ScreenRecorderTests()
    {
        var scene = stage.OpenText("""
            <Canvas with="ScreenRecorder AudioListener AudioSource">
              <Image name="Sky" anchor="top" pivot="top" size="* 540"/>
            </Canvas>
            """);
        sky = scene.GetInChildren<Image>()!;
        sky.Color = Red;
        narrator = scene.Require<AudioSource>();
        recorder = scene.Require<ScreenRecorder>();
        recorder.Format = recorder.Format with { Width = 160, Height = 90 };
        recorder.AudioListener = scene.Require<AudioListener>();
        recorder.RecordAllAudio = recorder.RecordMicrophone = true;
        recorder.Failed += problems.Add;
        stage.Speak(Stage.Clip("Silence", 0));
    }

    static string[] TemporaryFiles =>
        Directory.Exists(Folders.Temporary) ? Directory.GetFiles(Folders.Temporary, "*", SearchOption.AllDirectories) : [];

    public void Dispose() => stage.Dispose();

    [FilmTheory]
    [InlineData(VideoFormat.MP4)]
    [InlineData(VideoFormat.HEVC)]
    public void Picture_narrator_and_child_are_in_step(VideoFormat encoding)
    {
        recorder.Format = recorder.Format with { Encoding = encoding };
        stage.Speak(ToneAfter(silence: 4));
        recorder.StartRecording();
        stage.Advance(3);
        sky.Color = Green;
        narrator.PlayOneShot(Stage.Clip("Narrator", 0.5f));
        stage.Advance(2);

        var film = Finish();

        Assert.Equal(5, film.PictureSeconds, 0.1);
        Assert.Equal(5, film.SoundSeconds, 0.1);
        ExpectColor(Red, film.ColorAt(2.94, Top));
        ExpectColor(Green, film.ColorAt(3.08, Top));
        ExpectColor(Color.Black, film.ColorAt(3.08, Bottom));
        ExpectToneOnlyAt(film, start: 3, quietFrom: 0, quietUntil: 3.94);
        ExpectToneOnlyAt(film, start: 4, quietFrom: 3.56, quietUntil: 4.9);
        Assert.Equal([recorder.VideoOutputPath!], TemporaryFiles);
        ExpectNothingRunning();
    }

    [FilmFact]
    public void A_window_of_another_size_than_the_film_is_filmed_as_it_was_last_drawn()
    {
        SKSizeI window = new(640, 360);
        using var pixels = new SKBitmap(window.Width, window.Height);
        using var surface = SKSurface.Create(pixels.Info, pixels.GetPixels());
        var kept = new KeptPicture(surface, window);
        stage.Stepped += () =>
        {
            kept.Refresh();
            ScreenRecorder.OnWindowDrawn(surface, SKRectI.Create(window));
        };
        stage.Advance(0.1);
        recorder.StartRecording();
        stage.Advance(1);
        sky.Color = Green;
        stage.Advance(1);

        var film = Finish();

        ExpectColor(Red, film.ColorAt(0.9, Top));
        ExpectColor(Green, film.ColorAt(1.1, Top));
    }

    [FilmFact]
    public void A_voice_that_began_before_the_film_goes_on_in_it()
    {
        narrator.PlayOneShot(ToneAfter(silence: 2));
        stage.Advance(1);
        recorder.StartRecording();
        stage.Advance(2);

        ExpectToneOnlyAt(Finish(), start: 1, quietFrom: 0, quietUntil: 1.9);
    }

    [FilmFact]
    public void Slow_frames_do_not_shorten_the_film()
    {
        stage.Speak(ToneAfter(silence: 2));
        recorder.StartRecording();
        stage.Advance(0.5);
        stage.Stall(1);
        stage.Advance(1.5);

        var film = Finish();

        Assert.Equal(3, film.PictureSeconds, 0.1);
        ExpectToneOnlyAt(film, start: 2, quietFrom: 0, quietUntil: 2.9);
    }

    [FilmFact]
    public void A_night_that_the_computer_sleeps_through_is_not_filmed()
    {
        recorder.StartRecording();
        stage.Advance(1);
        stage.Stall(8 * 60 * 60);
        stage.Advance(1);

        Assert.Equal(2, Finish().PictureSeconds, 0.2);
    }

    [FilmFact]
    public void What_is_said_while_the_program_stands_still_is_not_filmed()
    {
        stage.Speak(ToneAfter(silence: 1.5f));
        recorder.StartRecording();
        stage.Advance(1);
        Clock.TimeScale = 0;
        stage.Advance(2);
        Clock.TimeScale = 1;
        stage.Advance(1);

        var film = Finish();

        Assert.Equal(2, film.PictureSeconds, 0.1);
        Assert.InRange(film.Peak(0, 1.95), 0, 0.01);
    }

    [FilmTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void Leaving_ends_the_encoders_and_keeps_no_film(bool whileItIsWritten)
    {
        recorder.StartRecording();
        stage.Advance(1);
        if (whileItIsWritten) recorder.StopRecording();

        recorder.Owner.DestroyNow();

        Assert.Null(stage.Await(recorder.GetVideoOutputPath()));
        stage.UntilHeard(() => Ffmpeg.RunningCount == 0);
        ExpectNothingRunning();
        Assert.Empty(TemporaryFiles);
        Assert.Empty(problems);
    }

    [FilmFact]
    public void Without_a_microphone_nothing_is_filmed()
    {
        stage.UnplugMicrophone();

        recorder.StartRecording();

        ExpectFailure(FilmProblem.NoMicrophone);
    }

    [Theory]
    [InlineData(null, FilmProblem.NoEncoder)]
    [InlineData("no-such-program", FilmProblem.NotWritten)]
    [InlineData("dotnet", FilmProblem.NotWritten)]
    public void An_encoder_that_is_missing_or_fails_is_reported(string? program, FilmProblem expected)
    {
        Ffmpeg.Location = program;

        recorder.StartRecording();

        stage.Advance(0.2);
        stage.UntilHeard(() => problems.Count > 0 && Ffmpeg.RunningCount == 0);
        ExpectFailure(expected);
    }

    [Theory]
    [InlineData(0.98)]
    [InlineData(1.02)]
    public void A_device_with_a_pace_of_its_own_stays_with_the_clock(double pace)
    {
        const int Bursts = 600;
        var track = new SoundTrack();
        var device = new SoundTrack.Source(track);
        var burst = new float[(int)(Mixer.Rate * pace / 10)];
        for (var i = 1; i <= Bursts; i++)
        {
            burst[^1] = i == Bursts ? 0.5f : 0;
            device.Add(burst, now: i / 10.0);
        }

        var heardAt = Array.IndexOf(track.TakeUntil(SoundTrack.SamplesIn(62)), 0.5f);

        Assert.Equal(60, (double)heardAt / Mixer.Rate, 0.1);
    }

    /// <summary>Half a second of a tone.</summary>
    static AudioClip ToneAfter(float silence) =>
        new("Tone", [.. new float[(int)(silence * 8000)], .. Stage.Clip("Tone", 0.5f).Samples], rate: 8000);

    static void ExpectToneOnlyAt(Film film, double start, double quietFrom, double quietUntil)
    {
        const double Slack = 0.06;
        Assert.InRange(film.Peak(quietFrom, start - Slack), 0, 0.05);
        Assert.InRange(film.Peak(start, start + Slack), 0.4, 0.65);
        Assert.InRange(film.Peak(start + 0.5 + Slack, quietUntil), 0, 0.05);
    }

    static void ExpectColor(Color expected, Color seen) =>
        Assert.InRange(Vector3.Distance(new(expected.R, expected.G, expected.B), new(seen.R, seen.G, seen.B)), 0, 0.04);

    static void ExpectNothingRunning()
    {
        Assert.Equal(0, Ffmpeg.RunningCount);
        Assert.False(Microphone.IsRecording);
    }

    void ExpectFailure(FilmProblem expected)
    {
        Assert.Equal([expected], problems);
        Assert.False(recorder.IsRecording);
        Assert.Null(stage.Await(recorder.GetVideoOutputPath()));
        ExpectNothingRunning();
    }

    Film Finish()
    {
        recorder.StopRecording();
        return new(stage.Await(recorder.GetVideoOutputPath())!);
    }
}
