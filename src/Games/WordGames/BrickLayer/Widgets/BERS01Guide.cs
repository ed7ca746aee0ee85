using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The hint that comes again and again while the child waits: it is spoken, and the right brick wobbles.</summary>
public sealed class BERS01Guide : Component
{
    readonly Interruptible loop = new();

    [Scene] BERS01AnswerList answers;
    [Scene] int delayInterval = 5;

    AudioClip audioGuiding;
    bool wasEverStarted;

    DragIdleTimer Idle => field ??= new(delayInterval);

    public void Init(AudioClip hint) => audioGuiding = hint;

    /// <summary>Silences the game and begins anew, with the opening if there is one.</summary>
    public void StartGuide(AudioClip? opening)
    {
        StopGuide();
        Begin(opening);
    }

    /// <summary>Begins anew, and leaves the sounds alone.</summary>
    public void CheckGuide()
    {
        DragIdleTimer.RestartAll();
        Begin(opening: null);
    }

    /// <summary>After a brick that was let go beside the gap: that does not put the hint off.</summary>
    public void GoOn() => Begin(opening: null);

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
            await Idle.Due(cancel);
            answers.ShakeRightAnswer(); // not every child understands the words
            await PlayAudioHelper.PlayAudio(audioGuiding, cancel);
            DragIdleTimer.RestartAll();
        }
    }
}
