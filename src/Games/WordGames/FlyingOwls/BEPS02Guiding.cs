using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>The hand that shows an owl's way to its place: three times, a pause, and again. It speaks the first time.</summary>
public sealed class BEPS02Guiding : Component
{
    const float MoveSeconds = 1, BetweenShowings = 1;
    const int Showings = 3;

    static readonly Vector2 AboveFeet = new(0.2f, 1);

    readonly Interruptible hint = new();

    [Scene] PictureHand hand;

    public void StartGuiding(BEPS02OwlDrag owl, BEPS02FlyingOwlsGuidingConfig config, bool waitsFirst)
    {
        ResetGuiding();
        hint.Run(Guide, DestroyToken).Forget();

        async Task Guide(CancellationToken cancel)
        {
            if (waitsFirst) await Wait.Seconds(config.secondWaitStartGuiding, cancel);
            while (true)
            {
                for (var showing = 0; showing < Showings; showing++) await Demonstrate(owl, config, showing == 0, cancel);
                await Wait.Seconds(config.secondWaitStartGuiding, cancel);
            }
        }
    }

    public void ResetGuiding()
    {
        hint.Stop();
        hand.Hide();
    }

    async Task Demonstrate(BEPS02OwlDrag owl, BEPS02FlyingOwlsGuidingConfig config, bool speaks, CancellationToken cancel)
    {
        var beat = config.secondDelay;
        var advice = speaks ? Chance.Pick(config.audiosTopic) : null;
        hand.PointAt(owl.Owner.Position + AboveFeet);
        hand.FadeTo(1, beat);
        PlayAlone(advice ?? config.sfxAppear);
        await Wait.Seconds(3 * beat, cancel);

        hand.Press(true);
        await hand.Owner.MoveTo(owl.Place.Owner.Position + AboveFeet, MoveSeconds).Eased(Ease.Linear).Await(cancel);
        await Wait.Seconds(beat, cancel);
        hand.Press(false);
        await hand.FadeTo(0, beat).Await(cancel);
        await Wait.Seconds(advice?.Length ?? BetweenShowings, cancel);
    }
}
