using NVorbis;

namespace Pivran.Server.Tests;

/// <summary>What the program needs of the library's voices.</summary>
public sealed class SpokenFileTests
{
    static readonly string Library = Path.Combine(TestServer.Repository, "library");

    [Fact]
    public void No_story_or_lesson_waits_for_its_voices() => Assert.Empty(TestServer.Library.Warnings);

    [Fact]
    public void Every_word_can_be_read_even_if_no_activity_names_it_yet()
    {
        var library = new WordLibrary(Library, new SourceFolder(SourceFolder.OfRepository()!));

        var words = library.Resolve(string.Join(',', library.Names.Select(name => $"\"@{name}\"")), "every word").Words;

        Assert.NotEmpty(words);
        Assert.All(words, word => Assert.True(word.Readings.All(each => each.Voice.HasAsManyWordsAs(word.Text)), word.Name));
    }

    [Fact]
    public void The_voiced_phonics_are_equally_loud_on_a_small_loudspeaker()
    {
        var voiced = "a e i o u ee oo ai oa a_e i_e o_e u_e b d g j l m n ng q r v w y z".Split(' ');

        var levels = voiced.Select(name => DecibelsAbove300Hertz(Path.Combine(Library, "words/phonics", $"{name}.ogg"))).ToList();

        Assert.InRange(levels.Max() - levels.Min(), 0, 6);
    }

    /// <summary>The mean power of the frames that sound, from a plain Fourier transform of each.</summary>
    static double DecibelsAbove300Hertz(string file)
    {
        using var sound = new VorbisReader(file);
        var samples = new float[sound.TotalSamples];
        sound.ReadSamples(samples, 0, samples.Length);

        // Frames of 40 ms have a line every 25 Hz, so the first twelve lines are the bass.
        var size = sound.SampleRate / 25;
        var powers = samples.Chunk(size).Where(frame => frame.Length == size).Select(frame =>
        {
            var windowed = frame.Select((sample, at) => sample * Math.Sin(Math.PI * at / size)).ToArray();
            double Power(int line) => Math.Pow(windowed.Index().Aggregate(Complex.Zero, (sum, each) =>
                sum + Complex.FromPolarCoordinates(each.Item, Math.Tau * line * each.Index / size)).Magnitude, 2) / size;
            return windowed.Sum(sample => sample * sample) - Enumerable.Range(-11, 23).Sum(Power);
        }).ToList();
        return 10 * Math.Log10(powers.Where(power => power > powers.Max() / 100).Average());
    }
}
