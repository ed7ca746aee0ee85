using System.Runtime.CompilerServices;

namespace Pivran.Testing;

public sealed partial class Stage
{
    /// <summary>The names of the clips that have begun to play, in order.</summary>
    public List<string> Sounds { get; } = [];

    /// <summary>A tone of that length.</summary>
    public static AudioClip Clip(string name, float seconds, int rate = 8000) => new(
        name, [.. Enumerable.Range(0, (int)(seconds * rate)).Select(i => 0.5f * MathF.Sin(MathF.Tau * 440 * i / rate))], rate);

    /// <summary>Plugs in a microphone that hears this clip from its start whenever it is opened, and silence after it.</summary>
    public void Speak(AudioClip said) => Microphone.Input = new RecordedMicrophone(said);

    /// <summary>While it records: what it goes on to hear is silence, as with a real one.</summary>
    public static void PullOutMicrophone() => ((RecordedMicrophone)Microphone.Input).IsPulledOut = true;

    public void UnplugMicrophone() => Microphone.Input = new RecordedMicrophone(null);

    /// <summary>Runs frames that take no time until the condition holds: a socket's peer does not follow the clock.</summary>
    public void UntilHeard(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        using (PendingWork.Begin()) Until(condition, what: what);
    }

    /// <summary>Fails unless a clip has played whose name ends so.</summary>
    public void ExpectSound(string name)
    {
        if (!Sounds.Exists(played => played.EndsWith(name)))
            Fail($"\"{name}\" has not played, only: {string.Join(", ", Sounds)}.");
    }

    void ListenToSounds()
    {
        Mixer.Played += clip => Sounds.Add(clip.Name);
        UnplugMicrophone();
    }

    sealed class RecordedMicrophone(AudioClip? said) : IMicrophoneInput
    {
        /// <summary>Only a muted microphone hears nothing at all.</summary>
        const float Noise = 1e-4f;

        double openedAt;
        int rate, taken;

        public bool IsPulledOut { get; set; }

        public IReadOnlyList<string> Devices => said is null || IsPulledOut ? [] : ["Stage microphone"];

        public bool Open(string? device, int rate)
        {
            (openedAt, this.rate, taken) = (Clock.RealTime, rate, 0);
            return true;
        }

        public int Read(Span<float> into)
        {
            var count = Math.Min(into.Length, (int)((Clock.RealTime - openedAt) * rate) - taken);
            for (var i = 0; i < count; i++)
            {
                var (frame, rest) = Math.DivRem((long)taken++ * said!.Rate, rate);
                into[i] = float.Lerp(SampleAt(frame), SampleAt(frame + 1), (float)rest / rate);
            }

            return count;
        }

        public void Close() => rate = 0;

        float SampleAt(long frame) =>
            IsPulledOut ? 0 : frame < said!.Frames ? said.Samples[frame * said.Channels] : Noise;
    }
}
