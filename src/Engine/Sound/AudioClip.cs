namespace Pivran.Engine;

/// <summary>A sound with a name and a length. One made from a file is decoded when it is first needed.</summary>
public sealed class AudioClip : EngineObject
{
    readonly Lazy<float[]> samples;

    /// <summary>A clip over the given samples, which it keeps; channels are interleaved.</summary>
    public AudioClip(string name, float[] samples, int rate, int channels = 1)
        : this(name, new SoundFile(rate, channels, samples.Length / channels, () => samples)) => _ = Samples;

    AudioClip(string name, SoundFile file)
    {
        Name = name;
        Rate = file.Rate;
        Channels = file.Channels;
        Frames = file.Frames;
        Speech = file.Speech;
        samples = new(() =>
        {
            try
            {
                return file.Decode();
            }
            catch (Exception failure) when (failure is not OutOfMemoryException)
            {
                Log.Error($"The sound \"{Name}\" is damaged and stays silent: {failure.Message}");
                IsDamaged = true;
                return new float[Frames * Channels];
            }
        });
    }

    public string Name { get; set; }
    public int Rate { get; }
    public int Channels { get; }

    /// <summary>The number of samples in one channel.</summary>
    public int Frames { get; }

    /// <summary>What is said in it. Null for any other sound.</summary>
    public Recording? Speech { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>All samples, from -1 to 1, channels interleaved. The first reading may take a while.</summary>
    public float[] Samples => samples.Value;

    /// <summary>Its samples could not be decoded and are silence. Known once <see cref="Samples"/> has been read.</summary>
    public bool IsDamaged { get; private set; }

    internal bool IsDecoded => samples.IsValueCreated;

    /// <summary>Reads Ogg, MP3 or WAV, known by the content. Safe on any thread.</summary>
    /// <exception cref="InvalidDataException">The bytes are no sound.</exception>
    public static AudioClip Decode(byte[] bytes, string name)
    {
        try
        {
            return new(name, SoundFile.Open(bytes));
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            throw new InvalidDataException($"The sound \"{name}\" cannot be read: {failure.Message}", failure);
        }
    }

    /// <summary>Copies samples from an offset, wrapping round at the clip's end as the microphone does.</summary>
    public void Read(Span<float> into, int frameOffset)
    {
        var all = Samples;
        for (var i = 0; i < into.Length && all.Length > 0; i++) into[i] = all[(frameOffset * Channels + i) % all.Length];
    }

    public override string ToString() => Name;
}
