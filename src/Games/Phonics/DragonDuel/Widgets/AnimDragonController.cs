namespace Pivran.Game.DozurudaDerOvover;

/// <summary>
/// The dragon's movements. Def1 is his laugh; Def2 and Def3 are how he takes an attack from the front and the back.
/// </summary>
public sealed class AnimDragonController : Component
{
    [Scene] SkeletonGraphic animDragon;

    public void AnimDragonIdle() => animDragon.Play("idle", loop: true);

    public void AnimDragonFly()
    {
        animDragon.Act("fly");
        animDragon.ApplyNow();
    }

    public async Task AnimDragonBreathFire(CancellationToken cancel)
    {
        await animDragon.Perform("breathFire", cancel);
        AnimDragonIdle();
    }

    public void Def1() => animDragon.Play("def1", loop: true);

    public void Def2()
    {
        animDragon.Play("def21");
        animDragon.Queue("def22", loop: true);
    }

    public void Def2End()
    {
        animDragon.Play("def23");
        animDragon.Queue("die");
        animDragon.Queue("die2", loop: true);
    }

    public void Def3()
    {
        animDragon.Play("def31");
        animDragon.Queue("def32", loop: true);
    }

    public void Def3End() => animDragon.Act("def33");
}
