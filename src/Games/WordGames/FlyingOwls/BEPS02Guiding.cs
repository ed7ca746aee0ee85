using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>The hand that shows an owl's way to its place: three times, a pause, and again. It speaks the first time.</summary>
public sealed class BEPS02Guiding : Component
{
    const float MoveSeconds = 1, BetweenShowings = 1;
    const int Showings = 3;

    /// <summary>Beside its fingertip.</summary>
    const float HandWidth = 1.5f;

    /// <summary>Where the fingertip holds the owl: beside its word, just inside its edge.</summary>
    const float FingerInside = 0.15f, AboveFeet = 1;

    readonly Interruptible hint = new();

    [Scene] PictureHand hand;

    DragIdleTimer Idle => field ??= new(guidingConfig.secondWaitStartGuiding);

    BEPS02OwlDrag owl;
    BEPS02FlyingOwlsGuidingConfig guidingConfig;

    /// <summary>Says whose way <see cref="StartGuiding"/> shows from now on.</summary>
    public void InitData(BEPS02OwlDrag stray, BEPS02FlyingOwlsGuidingConfig config)
    {
        owl = stray;
        guidingConfig = config;
    }

    public void StartGuiding(bool waitsFirst)
    {
        ResetGuiding();
        hint.Run(Guide, DestroyToken).Forget();

        async Task Guide(CancellationToken cancel)
        {
            if (waitsFirst) await Idle.Due(cancel);
            while (true)
            {
                for (var showing = 0; showing < Showings; showing++) await Demonstrate(speaks: showing == 0, cancel);
                await Wait.Seconds(guidingConfig.secondWaitStartGuiding, cancel);
            }
        }
    }

    public void ResetGuiding()
    {
        hint.Stop();
        hand.Hide();
    }

    async Task Demonstrate(bool speaks, CancellationToken cancel)
    {
        var beat = guidingConfig.secondDelay;
        var advice = speaks ? GetAudioTopic() : null;
        var feet = owl.Owner.Position;
        var toEdge = owl.Owner.WorldBounds.Width / 2 - FingerInside;
        var isFromLeft = feet.X + toEdge + HandWidth > Screen.WorldRect.Right;
        var grip = new Vector2(isFromLeft ? -toEdge : toEdge, AboveFeet);
        hand.PointAt(feet + grip, mirrored: isFromLeft);
        hand.FadeTo(1, beat);
        PlayAlone(advice ?? guidingConfig.sfxAppear);
        await Wait.Seconds(3 * beat, cancel);

        hand.Press(true);
        var ghost = Ghost.Of(owl.Owner, behind: hand.Owner);
        try
        {
            await hand.Drag(ghost, owl.Place.Owner.Position + grip, MoveSeconds, Ease.Linear).Await(cancel);
            await Wait.Seconds(beat, cancel);
            hand.Press(false);
            ghost.Require<CanvasGroup>().FadeTo(0, beat);
            await hand.FadeTo(0, beat).Await(cancel);
        }
        finally
        {
            ghost.Destroy();
        }

        await Wait.Seconds(advice?.Length ?? BetweenShowings, cancel);
    }

    AudioClip GetAudioTopic() => Chance.Pick(guidingConfig.audiosTopic);
}
