using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>The hint: a hand carries a copy of the right answer to the machine's mouth.</summary>
public sealed class BERS02WordMachineGuiding : Component
{
    /// <summary>The taps or wrong drops in a row that bring the hand at once.</summary>
    public const int UntilHint = 3;

    const float TimeFade = 0.5f, CopyAlpha = 0.5f;
    const int HintsPerRound = 5;

    readonly Interruptible hint = new(), call = new();

    [Scene] PictureHand guidingHand;
    [Scene] SceneObject mountPipe;

    int numberCountPlayAudio;

    /// <summary>Does nothing while a hint runs. The first and the last hint of each five are spoken too.</summary>
    /// <param name="blguiding5s">The child has not dragged anything for five seconds.</param>
    public void IntantiateGuiding(
        SceneObject answer, AudioClip audioGuiding, int dragWrongNumbers, int clickNumbers, bool blguiding5s)
    {
        if (hint.IsRunning || !(blguiding5s || dragWrongNumbers >= UntilHint || clickNumbers >= UntilHint)) return;
        if (numberCountPlayAudio++ % HintsPerRound is 0 or HintsPerRound - 1)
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
        copy.Name = "ObjectWasCloneToGuiding";
        var look = copy.Require<CanvasGroup>();
        look.Alpha = 0;
        try
        {
            guidingHand.PointAt(answer.Position);
            await guidingHand.FadeTo(1, TimeFade).Await(cancel);
            guidingHand.Press(true);
            await Wait.Seconds(0.7f, cancel);
            look.Alpha = CopyAlpha; // not before: it would blur the word on which it lies
            guidingHand.Drag(copy, mountPipe.Position, 1.5f, Ease.OutQuad);
            await Wait.Seconds(1.6f, cancel);
            guidingHand.Press(false);
            await Wait.Seconds(0.5f, cancel);
            DebugPivran.Log(() => "FadeAnswer");
            look.FadeTo(0, 0.4f);
            await guidingHand.FadeTo(0, TimeFade).Await(cancel);
        }
        finally
        {
            copy.Destroy();
        }
    }
}
