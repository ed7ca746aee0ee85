/*
 * Holds small scene components that work without one another: a hand that mimes tapping, a box
 * fitted to its word, a pulsing star and a title panel that adds nothing to its base.
 */
namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>A tapping hand that is unseen between its gestures.</summary>
public sealed class BEIV01GuidingHand : Component
{
    const float FadeSeconds = 0.5f, TappingSeconds = 2;

    [Scene] Image image;
    [Scene] KeyFrameAnimator animator;

    /// <summary>
    /// One gesture lasts three seconds: half a second still, two seconds tapping, half a second
    /// fading.
    /// </summary>
    public async Task PlayGuidingHand(CancellationToken cancel)
    {
        image.Alpha = 1;
        await Wait.Seconds(FadeSeconds, cancel);
        animator.Enabled = true;
        await Wait.Seconds(TappingSeconds, cancel);
        animator.Enabled = false;
        await image.FadeTo(0, FadeSeconds).Eased(Ease.InOutQuad).Await(cancel);
    }

    protected override void OnStart() => animator.Enabled = false;
}

/// <summary>A box as wide as its word.</summary>
public sealed class BEIV01TextBox : Component
{
    const float Margin = 110;

    [Scene] Text word;

    public void SetText(string text)
    {
        word.Value = text;
        // Measured after the text is set; a word 200 wide gives a box of 310.
        Owner.Width = word.PreferredWidth + Margin;
    }
}

public sealed class BEIV01StarTwinkle : Component
{
    [Scene] float twinkleDuration = 0.5f;

    /// <summary>The largest scale.</summary>
    [Scene] float offset = 1.5f;

    protected override void OnStart() =>
        Owner.ScaleTo(offset, twinkleDuration).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack);
}

public sealed class IntroNameGame : TitlePanel;
