namespace Pivran.Game.ZodaroviRizu;

/// <summary>Twinkles twice when it is shown, and then stays large.</summary>
public sealed class ImageBlinkScale : Component
{
    [Scene] float blinkScale = 1.2f, finalScale = 3, blinkDuration = 0.1f;

    Vector2 originalScale;

    protected override void OnWake() => originalScale = Owner.Scale;

    protected override void OnEnable()
    {
        Owner.Scale = originalScale;
        var twinkle = new Sequence();
        for (var blink = 0; blink < 2; blink++)
        {
            twinkle.Then(Owner.ScaleTo(blinkScale, blinkDuration).Eased(Ease.OutBack));
            twinkle.Then(Owner.ScaleTo(originalScale, blinkDuration).Eased(Ease.InBack));
        }

        twinkle.Then(Owner.ScaleTo(finalScale, blinkDuration).Eased(Ease.OutBack)).For(Owner);
    }
}
