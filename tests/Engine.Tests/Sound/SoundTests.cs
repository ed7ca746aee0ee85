namespace Pivran.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Stage stage = new();
    readonly AudioSource source = new SceneObject("source").Add<AudioSource>();

    public SoundTests() => Mixer.IsRunning = true;

    public void Dispose() => stage.Dispose();

    static float[] Listen(float seconds)
    {
        var stereo = new float[2 * (int)(seconds * Mixer.Rate)];
        Mixer.Mix(stereo);
        return stereo;
    }

    /// <summary>Once the level has settled.</summary>
    static float Loudest(float seconds = 0.05f)
    {
        Listen(0.01f);
        return Listen(seconds).Max(MathF.Abs);
    }

    static byte[] Wav(byte kind, byte bits, int rate, byte[] samples) =>
    [
        .. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, kind, 0, 1, 0, .. BitConverter.GetBytes(rate), 0, 0, 0, 0, 0, 0, bits, 0,
        .. "LIST"u8, 1, 0, 0, 0, 9, 0, .. "data"u8, .. BitConverter.GetBytes(samples.Length), .. samples,
    ];

    [Fact]
    public void Volume_pause_and_stop_reach_one_shots_that_already_sound()
    {
        source.PlayOneShot(Stage.Clip("tone", 5));
        Assert.Equal(0.5f, Loudest(), 0.02f);
        source.Volume = 0.5f;
        Assert.Equal(0.25f, Loudest(), 0.02f);

        source.Pause();
        stage.Advance(10);
        Assert.Equal((0, false), (Loudest(), source.IsPlaying));
        source.Resume();
        Assert.True(Loudest() > 0 && source.IsPlaying);

        source.Stop();
        source.Resume();
        Assert.Equal((0, false), (Loudest(), source.IsPlaying));
    }

    [Fact]
    public void Nothing_that_is_done_to_a_source_clicks()
    {
        source.Clip = new AudioClip("steady", [.. Enumerable.Repeat(0.7f, 8000)], 8000);
        Action[] changes =
        [
            () => source.PlayFrom(0.2f), source.Pause, source.Resume, () => source.Volume = 0.2f, () => source.Volume = 1,
            () => source.Mute = true, () => source.Mute = false, source.Stop,
        ];

        List<float> heard = [0];
        foreach (var change in changes)
        {
            change();
            heard.AddRange(Listen(0.02f));
        }

        Assert.Equal((0.7f, 0), (heard.Max(), heard[^1]));
        Assert.InRange(heard.Zip(heard.Skip(1), (one, next) => MathF.Abs(next - one)).Max(), 0, 0.01f);
    }

    [Theory]
    [InlineData(false, 0.05f)]
    [InlineData(true, 0.25f)]
    public void Before_the_first_word_sounds_other_sounds_are_softer_and_they_come_back_smoothly(bool isMusic, float underSpeech)
    {
        source.Clip = new AudioClip("steady", [.. Enumerable.Repeat(0.5f, 800)], 8000);
        (source.Loop, source.IsMusic) = (true, isMusic);
        source.Play();
        Assert.Equal(0.5f, Loudest());

        // The words themselves are too soft to be measured.
        var word = AudioClip.Decode(File.ReadAllBytes($"{TestServer.Repository}/library/words/animals/cat.ogg"), "cat");
        _ = word.Samples;
        new SceneObject("speaker").Add<AudioSource>().PlayOneShot(word, volume: 1e-6f);
        var before = Listen(0.04f);
        var during = Listen(word.Speech!.Words[^1].End / 1000f - 0.05f);
        var after = Listen(1);

        Assert.Equal(underSpeech, before[^1], 0.001f);
        Assert.Equal(underSpeech, during.Max(), 0.001f);
        Assert.Equal(0.5f, after[^1], 0.001f);
        Assert.InRange(after.Zip(after.Skip(2), (one, next) => next - one).Max(), 0, 0.001f);
    }

    [Fact]
    public void A_film_that_sounds_makes_effects_softer_like_a_voice()
    {
        (source.Clip, source.Loop) = (new AudioClip("steady", [.. Enumerable.Repeat(0.5f, 800)], 8000), true);
        source.Play();
        var film = new StreamedVoice(start: 0);
        film.Write(new float[2 * Mixer.Rate]);
        Assert.Equal(0.5f, Loudest());

        film.Set(isSounding: true, volume: 1);
        Listen(0.04f);
        Assert.Equal(0.05f, Loudest(), 0.001f);

        film.Set(isSounding: false, volume: 1);
        Listen(1);
        Assert.Equal(0.5f, Loudest(), 0.001f);
    }

    [Theory]
    [InlineData(0.5, 0)]
    [InlineData(1, 0.5f)]
    public void A_one_shot_is_heard_to_its_end_when_its_object_goes_at_that_end_and_the_device_lags(double goesAt, float level)
    {
        source.PlayOneShot(Stage.Clip("word", 1));
        Listen((float)goesAt - 0.1f);
        stage.Advance(goesAt);

        source.Owner.DestroyNow();

        Assert.Equal(level, Loudest(), 0.02f);
    }

    [Fact]
    public void After_a_gap_of_the_device_a_voice_goes_on_where_its_words_are()
    {
        var steps = Enumerable.Range(0, 8000).Select(i => i < 4000 ? 0.1f : 0.5f);
        source.PlayOneShot(new AudioClip("steps", [.. steps], 1000));
        Assert.Equal(0.1f, Loudest(), 0.001f);

        stage.Advance(5);
        Mixer.CatchUp();

        Assert.Equal(0.5f, Loudest(), 0.001f);
        stage.Advance(4);
        Mixer.CatchUp();
        Assert.Equal(0, Loudest());
    }

    [Fact]
    public void Damaged_samples_stay_within_full_scale()
    {
        float[] damaged = [float.NaN, 1e30f, float.NegativeInfinity, 0.5f];
        var wav = Wav(kind: 3, bits: 32, rate: 8000, [.. damaged.SelectMany(BitConverter.GetBytes)]);

        Assert.Equal([0, 1, -1, 0.5f], AudioClip.Decode(wav, "noise").Samples);
    }

    [Fact]
    public void A_header_that_would_keep_a_game_waiting_for_hours_is_refused() =>
        Assert.Throws<InvalidDataException>(() => AudioClip.Decode(Wav(kind: 1, bits: 8, rate: 1, new byte[8000]), "slow"));

    [Fact]
    public void A_loop_sounds_until_its_source_is_destroyed_and_many_voices_stay_within_full_scale()
    {
        (source.Clip, source.Loop) = (Stage.Clip("tone", 0.1f), true);
        source.Play();
        for (var i = 0; i < 8; i++) source.PlayOneShot(source.Clip);

        Assert.InRange(Loudest(1), 0.9f, 1);
        Assert.Equal(0.5f, Loudest(), 0.02f);
        source.Owner.DestroyNow();
        Assert.Equal(0, Loudest());
    }

    [Fact]
    public void Wav_is_read_past_chunks_that_it_does_not_know()
    {
        var clip = AudioClip.Decode(Wav(kind: 1, bits: 16, rate: 8000, [0, 0x40, 0, 0x80]), "two samples");

        Assert.Equal(2 / 8000f, clip.Length);
        Assert.Equal([0.5f, -1f], clip.Samples);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>Not found</html>")]
    [InlineData("OggS and then nothing of use")]
    [InlineData("RIFF....WAVEfmt ")]
    [InlineData("ID3 without a single frame")]
    public void A_damaged_sound_is_an_error_that_names_it(string content)
    {
        var bytes = System.Text.Encoding.ASCII.GetBytes(content);
        var failure = Assert.Throws<InvalidDataException>(() => AudioClip.Decode(bytes, "moo"));
        Assert.Contains("\"moo\"", failure.Message);
    }

    [Fact]
    public void The_microphone_writes_round_its_clip_and_says_when_there_is_none()
    {
        Assert.Null(Microphone.Start(1));
        stage.ExpectLogged("no microphone");

        stage.Speak(new AudioClip("ramp", [.. Enumerable.Range(0, 32000).Select(i => i / 32000f)], 16000));
        var capture = Microphone.Start(1)!;
        stage.Advance(0.75);
        var before = Microphone.Position;
        stage.Advance(0.5);

        Assert.InRange(Microphone.Position, 3998, 4000);
        var heard = new float[7000];
        capture.Read(heard, before);
        Assert.Equal((before + 6999) / 32000f, heard[^1]);
    }
}
