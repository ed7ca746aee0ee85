namespace Pivran.Game.ZodaroviRizu;

/// <summary>A fish that leaps once when it is shown.</summary>
public sealed class FishJumle : Component
{
    [Scene] SkeletonGraphic animFish;
    [Scene] AnimationReference jumble;

    protected override void OnEnable()
    {
        animFish.Reinitialize();
        animFish.Play(jumble);
        animFish.ApplyNow();
    }
}
