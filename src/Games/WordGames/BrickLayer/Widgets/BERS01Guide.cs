using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The spoken hint that comes again and again while the child waits.</summary>
public sealed class BERS01Guide : Component
{
    readonly Interruptible loop = new();

    [Scene] int delayInterval = 5;

    AudioClip audioGuiding;
    bool wasEverStarted;

    public void Init(AudioClip hint) => audioGuiding = hint;

    /// <summary>Silences the game and begins anew, with the opening if there is one.</summary>
    public void StartGuide(AudioClip? opening)
    {
        StopGuide();
        Begin(opening);
    }

    /// <summary>Begins anew, and leaves the sounds alone.</summary>
    public void CheckGuide() => Begin(opening: null);

    public void StopGuide()
    {
        loop.Stop();
        if (wasEverStarted) SoundManager.Instance.StopFxOneShot();
    }

    void Begin(AudioClip? opening)
    {
        wasEverStarted = true;
        loop.Stop();
        loop.Run(cancel => IGuide(opening, cancel), DestroyToken).Forget();
    }

    async Task IGuide(AudioClip? opening, CancellationToken cancel)
    {
        if (opening is not null) await PlayAudioHelper.PlayAudio(opening, cancel);
        while (true)
        {
            await Wait.Seconds(delayInterval, cancel);
            await PlayAudioHelper.PlayAudio(audioGuiding, cancel);
        }
    }
}
