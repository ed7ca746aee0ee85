using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>The hand that shows an owl's way to its place: three times, a pause, and again. It speaks the first time.</summary>
public sealed class BEPS02Guiding : Component
{
    const float MoveSeconds = 1, BetweenShowings = 1;
    const int Showings = 3;

    /// <summary>Beside its fingertip.</summary>
    const float HandWidth = 1.5f;

    readonly Interruptible hint = new();

    [Scene] PictureHand hand;

    DragIdleTimer Idle => field ??= new(guidingConfig.secondWaitStartGuiding);

    Vector2 owlPos, shadowOwlPos;
    float toEdge;
    BEPS02FlyingOwlsGuidingConfig guidingConfig;

    /// <summary>Says what <see cref="StartGuiding"/> shows from now on.</summary>
    /// <param name="edge">How far from its middle the owl is pressed, beside its word.</param>
    public void InitData(Vector2 owl, float edge, Vector2 shadowOwl, BEPS02FlyingOwlsGuidingConfig config)
    {
        owlPos = owl;
        toEdge = edge;
        shadowOwlPos = shadowOwl;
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
        var isFromLeft = owlPos.X + toEdge + HandWidth > Screen.WorldRect.Right;
        hand.PointAt(owlPos + new Vector2(isFromLeft ? -toEdge : toEdge, 0), mirrored: isFromLeft);
        hand.FadeTo(1, beat);
        PlayAlone(advice ?? guidingConfig.sfxAppear);
        await Wait.Seconds(3 * beat, cancel);

        hand.Press(true);
        await hand.Drag(shadowOwlPos, MoveSeconds, Ease.Linear).Await(cancel);
        await Wait.Seconds(beat, cancel);
        hand.Press(false);
        await hand.FadeTo(0, beat).Await(cancel);
        await Wait.Seconds(advice?.Length ?? BetweenShowings, cancel);
    }

    AudioClip GetAudioTopic() => Chance.Pick(guidingConfig.audiosTopic);
}
