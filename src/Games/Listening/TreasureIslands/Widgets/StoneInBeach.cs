namespace Pivran.Game.ZodaroviRizu;

/// <summary>A stepping stone. The water around it ripples twice as fast while it is disturbed.</summary>
public sealed class StoneInBeach : Component
{
    [Scene] SceneObject imgStone;
    [Scene] SkeletonGraphic animWater1, animWater;

    [Scene] public SceneObject PointRezoda { get; set; }

    /// <summary>A splash.</summary>
    public async Task StartAnimWater(CancellationToken cancel)
    {
        animWater1.TimeScale = 2;
        animWater.Owner.SetActive(true);
        await animWater.Perform("water", cancel);
        animWater.Owner.SetActive(false);
        animWater1.TimeScale = 1;
    }

    public void ShakeRotate()
    {
        animWater1.TimeScale = 2;
        var wobble = new Sequence();
        foreach (var degrees in (float[])[10, -10, 7.5f, -7.5f])
            wobble.Then(imgStone.RotateTo(degrees, 0.3f).Eased(Ease.InOutSine));
        wobble.Then(imgStone.RotateTo(0, 0.15f)).For(imgStone).OnComplete(() => animWater1.TimeScale = 1);
    }

    public Tween JumpDownEffect() => new Sequence()
        .Then(Owner.ScaleTo(new Vector2(1.1f, 0.95f), 0.05f))
        .Then(Owner.ScaleTo(1, 0.2f).Eased(Ease.OutBounce))
        .For(Owner);
}
