using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>Records what the mixer sends to the speakers, and finds each recording of speech in it again.</summary>
sealed class Ear : IDisposable, EventListener<SoundChannel>
{
    const float Silence = 1e-4f;

    /// <summary>A recording that sounds at less than this share of its level has been cut off.</summary>
    const double LeastGain = 0.3;

    readonly AudioListener listener = SoundManager.Instance.AudioListener!;
    readonly AudioSource alone = new SceneObject("Played alone").Add<AudioSource>();
    readonly List<float> heard = [];
    readonly List<(AudioClip Clip, int Start)> played = [];

    /// <summary>From when to when a game wants its music to play, in samples.</summary>
    readonly List<(int Start, int End)> musicTimes = [];

    /// <summary>The times at which a finger was down, in seconds.</summary>
    readonly List<double> touches = [];

    int? musicBegan;
    long beginning;

    public Ear()
    {
        listener.Heard += Record;
        Mixer.Played += NoteClip;
        this.ObserverStartListening();
    }

    /// <param name="Decibels">Its level above all else, while it sounded.</param>
    /// <param name="Seconds">How long it sounded.</param>
    /// <param name="IsCutOff">It ended early, though the child had touched nothing for a second.</param>
    public sealed record Line(AudioClip Clip, double Start, double Seconds, double Decibels, bool IsCutOff);

    int Now => (int)((long)(Clock.RealTime * Mixer.Rate) - beginning);

    public IReadOnlyList<Line> Lines() =>
        [.. played.Where(entry => entry.Clip.Speech is not null && !BeginsAgainAtOnce(entry)).Select(FindInMix)];

    /// <summary>The longest silence while the game's music should play, in seconds; null for a game without music.</summary>
    public double? LongestGapInMusic()
    {
        EndMusic();
        return musicTimes.Count == 0 ? null : musicTimes.Max(time => LongestSilence(time.Start, time.End));
    }

    /// <summary>To be called in every frame.</summary>
    public void NoteTouch()
    {
        if (Input.PrimaryIsHeld || Input.PrimaryCameUp) touches.Add(Seconds(Now));
    }

    public void OnMMEvent(SoundChannel command)
    {
        if (command is { EventName: SoundChannel.PLAY_MUSIC, MusicOwner: null, Loop: true, AudioClip: not null }) musicBegan ??= Now;
        if (command is { EventName: SoundChannel.STOP_MUSIC, MusicOwner: null }
            or { EventName: SoundChannel.STOP_ALL_SOUND_BY_DESTROY } or { EventName: SoundChannel.FADE_OUT_MUSIC, Volume: 0 })
            EndMusic();
    }

    public void Dispose()
    {
        listener.Heard -= Record;
        Mixer.Played -= NoteClip;
        this.ObserverStopListening();
        alone.Owner.DestroyNow();
    }

    static double Seconds(int samples) => (double)samples / Mixer.Rate;

    static double Product(float[] one, float[] other, int from, int to)
    {
        var sum = 0.0;
        for (var i = from; i < to; i++) sum += one[i] * other[i];
        return sum;
    }

    /// <summary>
    /// The earliest and the latest place where the shape may end in the mix: behind that, next to nothing of it is there. In a pause
    /// or a soft sound they lie apart.
    /// </summary>
    static (int Earliest, int Latest) EndOf(float[] shape, float[] mix)
    {
        var rest = 0.0;
        var missing = new double[mix.Length + 1];
        for (var i = 0; i < mix.Length; i++)
        {
            missing[i + 1] = missing[i] + shape[i] * (LeastGain * shape[i] - mix[i]);
            rest += 0.02 * shape[i] * shape[i];
        }

        var limit = missing.Min() + rest;
        return (Array.FindIndex(missing, value => value <= limit), Array.FindLastIndex(missing, value => value <= limit));
    }

    void Record(ReadOnlySpan<float> stereo)
    {
        for (var i = 0; i < stereo.Length; i += 2) heard.Add(stereo[i]);
        beginning = (long)(Clock.RealTime * Mixer.Rate) - heard.Count;
    }

    /// <summary>A double touch: nobody hears two beginnings so close together.</summary>
    bool BeginsAgainAtOnce((AudioClip Clip, int Start) entry) =>
        played.Exists(next => next.Clip == entry.Clip && next.Start > entry.Start && next.Start < entry.Start + Mixer.Rate / 10);

    void NoteClip(AudioClip clip) => played.Add((clip, Now));

    void EndMusic()
    {
        if (musicBegan is { } start) musicTimes.Add((start, Now));
        musicBegan = null;
    }

    double LongestSilence(int start, int end)
    {
        var (longest, present) = (0, 0);
        for (var i = start; i < Math.Min(end, heard.Count); i++)
        {
            present = MathF.Abs(heard[i]) > Silence ? 0 : present + 1;
            longest = Math.Max(longest, present);
        }

        return Seconds(longest);
    }

    /// <summary>Subtracts the recording from the mix: what is left is all else.</summary>
    Line FindInMix((AudioClip Clip, int Start) entry)
    {
        var (clip, start) = entry;
        var shape = PlayedAlone(clip);

        // One voice speaks at a time, so a line ends where the next begins.
        var next = played.Where(other => other.Clip.Speech is not null && other.Start > start)
            .Select(other => other.Start).Append(heard.Count).Min();
        var mix = heard.Slice(start, Math.Min(shape.Length, next - start)).ToArray();
        var (end, latestEnd) = EndOf(shape, mix);
        var gain = Product(shape, mix, 0, end) / Product(shape, shape, 0, end);

        double speech = 0, others = 0;
        foreach (var (_, from, to) in clip.Speech!.Words)
        {
            for (var i = from * Mixer.Rate / 1000; i < Math.Min(to * Mixer.Rate / 1000, end); i++)
            {
                speech += Math.Pow(gain * shape[i], 2);
                others += Math.Pow(mix[i] - gain * shape[i], 2);
            }
        }

        var isCutOff = Product(shape, shape, end, shape.Length) > 0.05 * Product(shape, shape, 0, shape.Length)
            && !touches.Exists(touch => touch > Seconds(start + end) - 1 && touch < Seconds(start + latestEnd) + 0.25);
        return new(clip, Seconds(start), Seconds(end), 10 * Math.Log10(speech / Math.Max(others, 1e-9)), isCutOff);
    }

    float[] PlayedAlone(AudioClip clip)
    {
        var stereo = new float[2 * (int)(clip.Length * Mixer.Rate)];
        new Voice(alone, clip, gain: 1, isOneShot: true).AddTo(stereo, isSpeaking: false);
        return [.. stereo.Where((_, i) => i % 2 == 0)];
    }
}
