/*
 * Shows the player where to tap with a moving hand and a sound. InitData must come before
 * StartGuiding, which reads the config at once and then loops until its token is cancelled.
 * ResetGuiding hides the hand, which the loop does not do itself when it is cancelled.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>The hand that taps the right answer three times, again and again.</summary>
public sealed class BEMC05FSIWGuiding : Component
{
    const float BeatSeconds = 0.5f;
    const int Taps = 3;

    [Scene] PictureHand hand;

    BEMC05FSIWGuidingConfig guidingConfig;
    Vector2 pointButton;

    public void InitData(Vector2 rightAnswer, BEMC05FSIWGuidingConfig config)
    {
        // The point is a copy, so InitData is needed again if the button moves.
        pointButton = rightAnswer;
        guidingConfig = config;
    }

    public async Task StartGuiding(bool waitsFirst, CancellationToken cancel)
    {
        var (sound, pause, fade) = guidingConfig;
        if (waitsFirst) await Wait.Seconds(pause, cancel);
        while (true)
        {
            GameSounds.PlayOver(sound);
            hand.PointAt(pointButton);
            await hand.FadeTo(1, fade).Await(cancel);
            // Six beats of half a second make three taps in 3 seconds: the hand goes down on beats
            // 0, 2 and 4 and up on the others.
            for (var beat = 0; beat < 2 * Taps; beat++)
            {
                hand.Press(beat % 2 == 0);
                await Wait.Seconds(BeatSeconds, cancel);
            }

            await hand.FadeTo(0, fade).Await(cancel);
            await Wait.Seconds(pause, cancel);
        }
    }

    public void ResetGuiding() => hand.Hide();
}
