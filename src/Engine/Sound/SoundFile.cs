using System.Buffers.Binary;
using NLayer;
using NVorbis;

namespace Pivran.Engine;

/// <summary>What a sound file's header says, and the way to its samples.</summary>
sealed record SoundFile(int Rate, int Channels, int Frames, Func<float[]> Decode)
{
    /// <summary>What is said in it, with the times of the words.</summary>
    public Recording? Speech { get; init; }

    // A header that claims more is damaged: over three hours of stereo, or a sound that packs better than silence.
    const int MostSamples = 1 << 30, MostFramesPerByte = 1024;
    const int LowestRate = 4_000, HighestRate = 384_000;

    delegate int ReadSamples(float[] buffer, int offset, int count);

    public static SoundFile Open(byte[] bytes) =>
        ReadHeader(bytes) is { Rate: >= LowestRate and <= HighestRate, Channels: > 0 } file
        && file.Frames / MostFramesPerByte <= bytes.Length
            ? file
            : throw new InvalidDataException("Its header makes no sense.");

    static SoundFile ReadHeader(byte[] bytes) => bytes.AsSpan() switch
    {
        var start when start.StartsWith("OggS"u8) => OpenOgg(bytes),
        var start when start.StartsWith("RIFF"u8) => OpenWav(bytes),
        var start when start.StartsWith("ID3"u8) || start is [0xFF, >= 0xE0, ..] => OpenMp3(bytes),
        _ => throw new InvalidDataException("It is neither Ogg, MP3 nor WAV."),
    };

    static SoundFile OpenOgg(byte[] bytes)
    {
        var ogg = new VorbisReader(new MemoryStream(bytes));
        var speech = Recording.Of(ogg);
        return Streamed(ogg.SampleRate, ogg.Channels, ogg.TotalSamples, ogg.ReadSamples) with
        {
            Speech = speech.Words is [] ? null : speech,
        };
    }

    static SoundFile OpenMp3(byte[] bytes)
    {
        var mp3 = new MpegFile(new MemoryStream(bytes));
        var frames = (long)Math.Round(mp3.Duration.TotalSeconds * mp3.SampleRate);
        return Streamed(mp3.SampleRate, mp3.Channels, frames, mp3.ReadSamples);
    }

    static SoundFile Streamed(int rate, int channels, long frames, ReadSamples read)
    {
        if (frames < 0 || frames * channels > MostSamples) throw new InvalidDataException("Its length makes no sense.");
        return new(rate, channels, (int)frames, () =>
        {
            var samples = new float[frames * channels];
            var done = 0;
            while (done < samples.Length && read(samples, done, samples.Length - done) is > 0 and var count) done += count;
            return WithinFullScale(samples);
        });
    }

    static SoundFile OpenWav(byte[] bytes)
    {
        const int Float = 3, Extensible = 0xFFFE;
        var format = Chunk(bytes, "fmt "u8).Span;
        var data = Chunk(bytes, "data"u8);
        int kind = BinaryPrimitives.ReadUInt16LittleEndian(format), channels = format[2], width = format[14] / 8;
        if (kind == Extensible) kind = format[24];
        if ((kind, width) is not ((1, >= 1 and <= 4) or (Float, 4)))
            throw new InvalidDataException("Its samples are neither PCM nor floats.");

        var frames = data.Length / width / channels;
        return new(BinaryPrimitives.ReadInt32LittleEndian(format[4..]), channels, frames, () =>
        {
            var samples = new float[frames * channels];
            for (var i = 0; i < samples.Length; i++)
            {
                var sample = data.Span.Slice(i * width, width);
                samples[i] = kind == Float ? BinaryPrimitives.ReadSingleLittleEndian(sample)
                    : width == 1 ? (sample[0] - 128) / 128f
                    : BinaryPrimitives.ReadInt16LittleEndian(sample[^2..]) / 32768f;
            }

            return WithinFullScale(samples);
        });
    }

    /// <summary>A damaged file may hold any number, and a single NaN would spoil the whole mix.</summary>
    static float[] WithinFullScale(float[] samples)
    {
        foreach (ref var sample in samples.AsSpan()) sample = float.IsNaN(sample) ? 0 : Math.Clamp(sample, -1, 1);
        return samples;
    }

    static ReadOnlyMemory<byte> Chunk(byte[] wav, ReadOnlySpan<byte> name)
    {
        for (var at = 12; at + 8 <= wav.Length;)
        {
            var size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(wav.AsSpan(at + 4)), wav.Length - at - 8);
            if (wav.AsSpan(at).StartsWith(name)) return wav.AsMemory(at + 8, size);
            at += 8 + size + size % 2;
        }

        throw new InvalidDataException("It lacks its format or its samples.");
    }
}
