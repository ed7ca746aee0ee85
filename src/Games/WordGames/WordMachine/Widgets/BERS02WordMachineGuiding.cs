using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>The hint: a hand carries a copy of the right answer to the machine's mouth.</summary>
public sealed class BERS02WordMachineGuiding : Component
{
    const float TimeFade = 0.5f, CopyAlpha = 0.5f;
    const int HintsPerRound = 5;

    readonly Interruptible hint = new(), call = new();

    [Scene] PictureHand guidingHand;
    [Scene] SceneObject mountPipe;

    int hintsShown;

    /// <summary>Does nothing while a hint runs. The first and the last hint of each five are spoken too.</summary>
    public void IntantiateGuiding(SceneObject answer, AudioClip audioGuiding)
    {
        if (hint.IsRunning) return;
        if (hintsShown++ % HintsPerRound is 0 or HintsPerRound - 1)
            Begin(call, cancel => PlayAudioHelper.PlayAudio(audioGuiding, cancel));
        Begin(hint, cancel => Show(answer, cancel));
    }

    /// <summary>Also silences whatever is being said.</summary>
    public void DestroyGuding()
    {
        SoundManager.Instance.StopFxOneShot();
        hint.Stop();
        call.Stop();
        guidingHand.Hide();
    }

    void Begin(Interruptible run, Func<CancellationToken, Task> steps) => run.Run(
        async cancel =>
        {
            await steps(cancel);
            BERS02WordMachineEvent.Post(Events.Guiding);
        },
        DestroyToken).Forget();

    async Task Show(SceneObject answer, CancellationToken cancel)
    {
        var copy = Ghost.Of(answer, behind: guidingHand.Owner);
        var look = copy.Require<CanvasGroup>();
        look.Alpha = CopyAlpha;
        try
        {
            guidingHand.PointAt(answer.Position);
            await guidingHand.FadeTo(1, TimeFade).Await(cancel);
            guidingHand.Press(true);
            await Wait.Seconds(0.7f, cancel);
            copy.MoveTo(mountPipe.Position, 1.5f);
            guidingHand.Owner.MoveTo(mountPipe.Position, 1.5f);
            await Wait.Seconds(1.6f, cancel);
            guidingHand.Press(false);
            await Wait.Seconds(0.5f, cancel);
            look.FadeTo(0, 0.4f);
            await guidingHand.FadeTo(0, TimeFade).Await(cancel);
        }
        finally
        {
            copy.Destroy();
        }
    }
}
