namespace Pivran.Game.ZezaDeVovo;

/// <summary>
/// The bird's movements. Each exists for both sides, and the one that is playing tells which way the bird faces.
/// </summary>
public sealed class AnimationBird : Component
{
    [Scene] SkeletonGraphic animBird;

    public bool FacesRight => animBird.CurrentAnimation?.EndsWith("Left", StringComparison.Ordinal) != true;

    public Task Happy(CancellationToken cancel) => animBird.Perform(Sided("happy", FacesRight), cancel);

    public void Wrong()
    {
        var right = FacesRight;
        animBird.Play(Sided("wrong", right));
        animBird.Queue(Sided("idle", right), loop: true);
    }

    /// <summary>Turns first if it must, and keeps beating its wings.</summary>
    public async Task Fly(bool right, CancellationToken cancel)
    {
        if (right != FacesRight) await animBird.Perform(Sided("flip", right), cancel);
        animBird.Play(Sided("fly", right), loop: true);
    }

    /// <summary>Lands, turns to that side if it must, and rests. Tells the seconds until it rests.</summary>
    public float Land(bool faceRight)
    {
        List<string> movements = [Sided("flyIdle", FacesRight)];
        if (faceRight != FacesRight) movements.Add(Sided("flip", faceRight));
        animBird.Play(movements[0]);
        foreach (var movement in movements.Skip(1)) animBird.Queue(movement);
        animBird.Queue(Sided("idle", faceRight), loop: true);
        return movements.Sum(animBird.DurationOf);
    }

    static string Sided(string movement, bool right) => movement + (right ? "Right" : "Left");
}
