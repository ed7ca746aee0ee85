namespace Pivran.XQ5.MGMC02;

/// <summary>All that moves around the castle. It stands still while the child chooses.</summary>
public sealed record CastleCast(
    SkeletonGraphic Rezoda, SkeletonGraphic OctopusAndCastle, List<SkeletonGraphic> Trees, List<SkeletonGraphic> Flags)
{
    public const string RezodaTurnsAway = "2.0 - Rezoda quay di", OctopusIdle = "1.0 - Bach tuoc Idle";

    static readonly string[] Sides = ["Trai", "Giua", "Phai"];

    /// <summary>They are hidden while the title shows.</summary>
    public void Show()
    {
        foreach (var actor in Flags.Append(Rezoda).Append(OctopusAndCastle)) actor.Owner.SetActive(true);
    }

    public void SetMoving(bool isMoving)
    {
        foreach (var actor in Trees.Concat(Flags).Append(OctopusAndCastle)) actor.TimeScale = isMoving ? 1 : 0;
    }

    public void StandReady() => Rezoda.Play(RezodaTurnsAway)!.TrackTime = Rezoda.DurationOf(RezodaTurnsAway);

    public Task Miss(Position side, CancellationToken cancel) =>
        Throw($"3.1 - Rezoda nem truot - {Sides[(int)side]}", $"dodge {side}", cancel);

    /// <param name="variant">1 and 2 take turns; 3 drives the octopus away.</param>
    public Task Hit(Position side, int variant, CancellationToken cancel) =>
        Throw($"3.0 - Rezoda nem trung - {Sides[(int)side]} - Luot {variant}", $"hit {variant}", cancel);

    /// <summary>The octopus's answer is as long as the throw, and timed to the balloon.</summary>
    async Task Throw(string movement, string answer, CancellationToken cancel)
    {
        SetMoving(true);
        OctopusAndCastle.Play(answer);
        await Rezoda.Perform(movement, cancel);
        OctopusAndCastle.Play(OctopusIdle, loop: true);
    }
}
