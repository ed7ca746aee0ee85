namespace Pivran.Game.ZezaDeVovo;

/// <summary>
/// The bird's movements. Each exists for both sides, and the one that is playing tells which way the bird faces.
/// </summary>
public sealed class AnimationBird : Component
{
    [Scene] SkeletonGraphic animBird;
    [Scene] AnimationReference idleRight, idleLeft, flyIdleRight, flyIdleLeft, flyRight, flyLeft, flipRight, flipLeft;
    [Scene] AnimationReference happyRight, happyLeft, wrongRight, wrongLeft;

    HashSet<string?> animRightNames = [];

    public bool GetActiveanimRight() => animBird.CurrentAnimation is not { } name || animRightNames.Contains(name);

    public Task Happy(CancellationToken cancel) => GetActiveanimRight() ? HappyRight(cancel) : HappyLeft(cancel);

    public Task HappyRight(CancellationToken cancel) => animBird.Perform(happyRight, cancel);

    public Task HappyLeft(CancellationToken cancel) => animBird.Perform(happyLeft, cancel);

    public void WrongRight() => StartAnimBird(wrongRight, idleRight);

    public void WrongLeft() => StartAnimBird(wrongLeft, idleLeft);

    public Task FlipRight(CancellationToken cancel) => animBird.Perform(flipRight, cancel);

    public Task FlipLeft(CancellationToken cancel) => animBird.Perform(flipLeft, cancel);

    public void FlyRight() => StartAnimBird(flyRight);

    public void FlyLeft() => StartAnimBird(flyLeft);

    /// <summary>Turns first if it must, and keeps beating its wings.</summary>
    public async Task Fly(bool right, CancellationToken cancel)
    {
        if (right != GetActiveanimRight()) await (right ? FlipRight(cancel) : FlipLeft(cancel));
        if (right) FlyRight();
        else FlyLeft();
    }

    /// <summary>Lands, turns to that side if it must, and rests. Tells the seconds until it rests.</summary>
    public float Land(bool faceRight)
    {
        AnimationReference[] movements = (GetActiveanimRight(), faceRight) switch
        {
            (true, true) => [flyIdleRight, idleRight],
            (true, false) => [flyIdleRight, flipLeft, idleLeft],
            (false, true) => [flyIdleLeft, flipRight, idleRight],
            (false, false) => [flyIdleLeft, idleLeft],
        };
        StartAnimBird(movements);
        return movements[..^1].Sum(movement => animBird.DurationOf(movement));
    }

    /// <summary>Plays one movement after the other, and the last one over and over. Starting anew drops what was still to come.</summary>
    public void StartAnimBird(params AnimationReference[] movements)
    {
        foreach (var (index, movement) in movements.Index())
        {
            if (!animBird.HasAnimation(movement)) DebugPivran.Log(() => $"NOT FOND{movement.Name}");
            var isLast = index == movements.Length - 1;
            if (index == 0) animBird.Play(movement, loop: isLast);
            else animBird.Queue(movement, loop: isLast);
        }
    }

    protected override void OnWake() => animRightNames = [idleRight, flyIdleRight, flyRight, flipRight, happyRight, wrongRight];
}
