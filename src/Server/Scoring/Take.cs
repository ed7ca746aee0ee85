using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>One word as one of the known voices has said it.</summary>
/// <param name="Word">In the spelling of <see cref="Key"/>.</param>
sealed partial record Take(string Word, string Voice, Frame[] Frames)
{
    const int Shortest = 3, Longest = 300;

    public static string Key(string word) => NoLetters().Replace(word.ToLowerInvariant(), "");

    /// <param name="stretch">Brings a deep voice to the height of the others.</param>
    public static IEnumerable<Take> CutFrom(
        AudioClip clip, IEnumerable<(string Word, int Start, int End)> words, string voice, float stretch)
    {
        var sound = new Spectrogram(clip.Rate);
        sound.Add(clip.Samples);
        foreach (var (word, from, to) in words)
        {
            // A frame is named after its beginning, and hears 25 ms from there.
            var (start, end) = (Math.Max(from / 10 - 1, 0), Math.Min(to / 10 - 1, sound.Levels.Count));
            if (end - start is < Shortest or > Longest)
                continue;

            var faint = sound.Levels[start..end].Max() - Utterance.BelowPeak;
            start = sound.Levels.FindIndex(start, level => level > faint);
            end = sound.Levels.FindLastIndex(end - 1, level => level > faint) + 1;
            yield return new(Key(word), voice, Cepstra.Of(sound.Spectra[start..end], sound.HertzPerBin, stretch: stretch));
        }
    }

    public static byte[] Write(IEnumerable<Take> takes)
    {
        var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes);
        foreach (var take in takes)
        {
            writer.Write(take.Word);
            writer.Write(take.Voice);
            writer.Write(take.Frames.Length);
            writer.Write(MemoryMarshal.AsBytes(take.Frames.AsSpan()));
        }
        return bytes.ToArray();
    }

    public static IEnumerable<Take> Read(byte[] bytes)
    {
        var reader = new BinaryReader(new MemoryStream(bytes));
        while (reader.BaseStream.Position < bytes.Length)
        {
            var take = new Take(reader.ReadString(), reader.ReadString(), new Frame[reader.ReadInt32()]);
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(take.Frames.AsSpan()));
            yield return take;
        }
    }

    [GeneratedRegex(@"\W")]
    private static partial Regex NoLetters();
}
