namespace Pivran.Narrator.Tests;

/// <summary>The shaping of sound, on tones whose result is known.</summary>
public sealed class SoundTests
{
    [Fact]
    public void A_line_is_cut_out_in_the_pause_after_the_sentence_before_it()
    {
        // "ab. cd." with characters of 0.1 s: the sound of "cd" begins 0.07 s before its time.
        float[] sound = [.. Tone(0.2), .. Silence(0.13), .. Tone(0.2), .. Silence(0.3)];
        double[] times = [0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7];

        var line = new Speech(sound, times).AfterPause(character: 4);

        Assert.Equal(0.2, line.Length, tolerance: 0.016);
        Assert.Equal(0, line.Times[0], tolerance: 0.006);
        Assert.Equal(0.1, line.Times[1], tolerance: 0.006);
    }

    [Fact]
    public void A_word_lasts_until_the_next_begins_but_not_through_a_pause()
    {
        SpokenWord[] words = [new("Oh,", "ˈO", ","), new("a", "ɐ", ""), new("cat.", "kˈæt", ".")];
        var speech = new Speech(Silence(1), [0.01, 0.02, 0.2, 0.3, 0.4, 0.45, 0.5, 0.6, 0.65, 0.7, 0.8, 0.9]);

        Assert.Equal([("Oh,", 0, 0.2), ("a", 0.4, 0.5), ("cat.", 0.5, 1)], speech.TimesOf(words));
    }

    [Theory]
    [InlineData(1.0, 2.0, null, 0.2)]
    [InlineData(0.0, 1.5, null, 0.2)]
    [InlineData(2.0, null, null, 0.3)]
    [InlineData(1.0, null, 0.5, 0.8)]
    [InlineData(1.0, 2.0, 0.1, 0.2)]
    public void A_piece_is_counted_in_phones_and_its_first_can_be_held(double from, double? to, double? hold, double seconds)
    {
        double[] phones = [0, 0.1 * Signal.Rate, 0.3 * Signal.Rate, 0.6 * Signal.Rate];

        var options = Options($"from={from}", to is null ? "" : $"to={to}", hold is null ? "" : $"hold={hold}");

        var piece = Cutting.Cut(Tone(0.6), phones, options);

        Assert.Equal(seconds, (double)piece.Length / Signal.Rate, tolerance: 0.001);
    }

    [Theory]
    [InlineData("from=2", "to=1")]
    [InlineData("from=1", "to=4")]
    [InlineData("to=0.1", "hold=1")]
    [InlineData("to=0.01")]
    public void A_piece_that_is_not_there_or_too_short_to_be_held_is_a_mistake(params string[] options) =>
        Assert.Throws<Mistake>(() => Cutting.Cut(Tone(0.6), [0, 2400, 7200, 14400], Options(options)));

    [Fact]
    public void A_stretched_sound_is_longer_at_the_same_pitch_and_without_gaps()
    {
        var stretched = Stretching.Stretch(Tone(0.5), 1.8);

        var inside = stretched[(Signal.Rate / 20)..^(Signal.Rate / 20)];
        Assert.Equal(0.9, (double)stretched.Length / Signal.Rate, tolerance: 0.001);
        Assert.Equal(CrossingsPerSecond(Tone(0.5)), CrossingsPerSecond(inside), tolerance: 10);
        Assert.InRange(Signal.Powers(inside).Min() / Signal.Powers(inside).Max(), 0.8, 1);
    }

    [Theory]
    [InlineData("ˈæpᵊl", 0.7, 2 / (0.7 * 2.45))]
    [InlineData("ˈæpᵊl", 1.0, 1)]
    [InlineData("hˈɛlɪkˌɑptəɹ", 0.8, 1.45)]
    public void A_line_is_drawn_out_to_the_pace_of_a_child_but_not_beyond_what_sounds_natural(string phones, double seconds, double longer) =>
        Assert.Equal(longer, Speaker.Unhurried([new("", phones, "")], seconds), tolerance: 0.001);

    [Theory]
    [InlineData(0.01, 1)]
    [InlineData(0.5, 1)]
    [InlineData(0.1, 0.5)]
    public void Every_line_is_equally_loud_whatever_its_pauses_and_bass(float loudness, double volume)
    {
        float[] line = [.. Tone(0.3, loudness), .. Silence(0.5), .. Tone(0.3, loudness)];
        float[] withBass = [.. Tone(1, loudness).Zip(Tone(1, loudness, hertz: 30), (sample, bass) => sample + bass)];

        Signal.Level(line, volume);
        Signal.Level(withBass, volume);

        Assert.Equal(0.11 * volume, Math.Sqrt(Signal.Powers(line).Max()), tolerance: 0.01 * volume);
        Assert.Equal(2, withBass.Max() / line.Max(), tolerance: 0.1);
    }

    [Fact]
    public void A_single_peak_is_rounded_and_never_cut_off()
    {
        var line = Tone(0.5);
        line[6000] = 30;

        Signal.Level(line, volume: 1);

        Assert.InRange(line.Max(), 0.7, 0.9);
    }

    static Delivery Options(params string[] options) => Delivery.Parse("af_sarah", options.Where(option => option != ""));

    static float[] Silence(double seconds) => new float[(int)Math.Round(seconds * Signal.Rate)];

    static float[] Tone(double seconds, float loudness = 0.3f, double hertz = 1000) =>
        [.. Silence(seconds).Select((_, at) => loudness * (float)Math.Sin(Math.Tau * hertz * at / Signal.Rate))];

    static double CrossingsPerSecond(float[] sound) =>
        sound.Zip(sound.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0) * (double)Signal.Rate / sound.Length;
}
