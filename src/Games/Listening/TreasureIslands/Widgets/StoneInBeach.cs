namespace Pivran.Game.ZodaroviRizu;

/// <summary>A stepping stone. The water around it ripples twice as fast while it is disturbed.</summary>
public sealed class StoneInBeach : Component
{
    [Scene] SceneObject imgStone;
    [Scene] SkeletonGraphic animWater1, animWater;

    Tween? rotateTween, scaleTween;

    /// <summary>Where Rezoda lands.</summary>
    [Scene] public SceneObject PointRezoda { get; set; }

    /// <summary>A splash.</summary>
    public async Task StartAnimWater(CancellationToken cancel)
    {
        StartAnimWater1(timeScale: 2);
        animWater.Owner.SetActive(true);
        await animWater.Perform("water", cancel);
        animWater.Owner.SetActive(false);
        StartAnimWater1(timeScale: 1);
    }

    /// <summary>The ripple, at that speed.</summary>
    public void StartAnimWater1(float timeScale)
    {
        animWater1.TimeScale = timeScale;
        animWater1.Play("water1", loop: true);
    }

    /// <summary>Rocks it; a second call begins again from its level place.</summary>
    public void ShakeRotate()
    {
        StartAnimWater1(timeScale: 2);
        rotateTween?.Kill();
        imgStone.Rotation = 0;
        var wobble = new Sequence();
        foreach (var degrees in (float[])[10, -10, 7.5f, -7.5f])
            wobble.Then(imgStone.RotateTo(degrees, 0.3f).Eased(Ease.InOutSine));
        rotateTween = wobble.Then(imgStone.RotateTo(0, 0.15f)).For(imgStone).OnComplete(() => StartAnimWater1(timeScale: 1));
    }

    /// <summary>Gives way under a landing.</summary>
    public Tween JumpDownEffect()
    {
        scaleTween?.Kill();
        return scaleTween = new Sequence()
            .Then(Owner.ScaleTo(new Vector2(1.1f, 0.95f), 0.05f))
            .Then(Owner.ScaleTo(1, 0.2f).Eased(Ease.OutBounce))
            .For(Owner);
    }
}
