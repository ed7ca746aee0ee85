using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

/// <summary>The two filmed modes in the real reader.</summary>
public sealed class FilmingTests : ReaderTest
{
    readonly List<string> shared = [];

    public FilmingTests()
    {
        stage.Speak(Stage.Clip("Child", seconds: 0.5f));
        Gallery.ShareSheet = shared.Add;
        Write(1, 1);
    }

    static string Album => Gallery.FolderOf("PivranVideos");
    static string[] Films => Directory.Exists(Album) ? Directory.GetFiles(Album) : [];

    [FilmTheory]
    [InlineData(StoryMode.SpeakingWithNarration, true)]
    [InlineData(StoryMode.SpeakingWithoutNarration, false)]
    public void The_film_has_the_pages_the_child_and_in_one_mode_the_narrator(StoryMode mode, bool isNarrated)
    {
        files["1-0.wav"] = ToneWave(BlockSeconds);
        OpenFilmed(mode);
        var began = Clock.RealTime;
        stage.Advance(1);
        Assert.True(reader.Owner.Find("Badge")!.ActiveInHierarchy);
        SwipeOn();
        var turnedAt = Clock.RealTime - began;
        stage.Advance(1.5);
        SwipeOn();

        stage.TapWhenThere("ConfirmButton");

        Assert.Equal(Films, shared);
        var film = new Film(Films.Single());
        Assert.Equal(0, film.ColorAt(0.5, new(0.3f, 0.3f)).G, 0.03);
        Assert.Equal(0.1, film.ColorAt(turnedAt + 0.5, new(0.3f, 0.3f)).G, 0.03);
        Assert.InRange(film.Peak(0.1, 0.4), 0.4, 0.6);
        Assert.InRange(film.Peak(0.6, 0.95), 0, 0.02);
        Assert.Equal(isNarrated, film.Peak(turnedAt + 1, turnedAt + 1.3) > 0.3);
        Assert.Equal(mode, Ends.Single().StoryMode);
        Assert.False(Microphone.IsRecording);
        stage.ExpectNoErrors();
    }

    [FilmFact]
    public void A_second_start_is_refused_and_a_second_stop_saves_the_same_film()
    {
        OpenFilmed(StoryMode.SpeakingWithoutNarration);
        var recorder = World.Find<StoryScreenRecorder>()!;
        stage.Advance(0.5);

        recorder.StartRecording(includeMic: true);
        stage.ExpectLogged("[StoryScreenRecorder] Cannot start recording: Already recording");

        // The film has not been written yet.
        Assert.Null(recorder.StopAndSave(StoryId));
        var path = stage.Await(recorder.StopAndSaveAsync(StoryId));
        Assert.Equal(path, recorder.StopAndSave(StoryId));
        Assert.Equal(0.5, new Film(Films.Single()).PictureSeconds, 0.1);
    }

    [Fact]
    public void Without_ffmpeg_the_child_is_told_and_reads_the_story()
    {
        Ffmpeg.Location = null;

        ReadUnfilmed("No filming on this computer");
    }

    [FilmFact]
    public void Without_a_microphone_the_child_is_told_and_reads_the_story()
    {
        stage.UnplugMicrophone();

        ReadUnfilmed("No microphone can be heard");
    }

    [FilmFact]
    public void A_film_that_cannot_be_kept_is_not_called_saved()
    {
        File.WriteAllText(Album, "A file is in the album's way.");
        OpenFilmed(StoryMode.SpeakingWithNarration);

        Choose("EndButton");

        stage.Until(() => Toast == "Oops, the film was not saved");
        Assert.Single(Ends);
        Assert.False(stage.CanTap("ConfirmButton"));
    }

    void ReadUnfilmed(string title)
    {
        OpenFilmed(StoryMode.SpeakingWithNarration);
        stage.Until(() => Toast == title);
        Assert.False(reader.Owner.Find("Badge")!.ActiveInHierarchy);

        SwipeOn();
        SwipeOn();

        Assert.Equal("0-0 1-0", Narrated);
        Assert.False(Ends.Single().IsCompleted);
        Assert.False(Progress.IsSpeakingCompleted(StoryId));
        Assert.Empty(Films);
    }

    static byte[] ToneWave(double seconds)
    {
        const int HeaderBytes = 44;
        var wave = SilentWave(seconds);
        foreach (var (i, sample) in Stage.Clip("Tone", (float)seconds).Samples.Index())
            BitConverter.TryWriteBytes(wave.AsSpan(HeaderBytes + 2 * i), (short)(sample * short.MaxValue));
        return wave;
    }
}
