namespace Pivran.Game.CatPuzzle;

/// <summary>The cat's paw, which is there only while it strikes.</summary>
public sealed class AnimHandCat : Component
{
    [Scene] SkeletonGraphic animHand;
    [Scene] AnimationReference animHandTap;

    public async Task AnimHand(CancellationToken cancel)
    {
        DebugPivran.Log(() => "AnimHand");
        Owner.SetActive(true);
        await animHand.Perform(animHandTap.Name, cancel);
        Owner.SetActive(false);
    }
}
