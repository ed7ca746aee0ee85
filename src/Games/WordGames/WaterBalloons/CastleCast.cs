namespace Pivran.XQ5.MGMC02;

/// <summary>All that moves around the castle. It stands still while the child chooses.</summary>
public sealed record CastleCast(
    SkeletonGraphic Rezoda, SkeletonGraphic OctopusAndCastle, List<SkeletonGraphic> Trees, List<SkeletonGraphic> Flags)
{
    public const string RezodaTurnsAway = "2.0 - Rezoda quay di", OctopusIdle = "1.0 - Bach tuoc Idle";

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

    /// <summary>The octopus's answer is as long as the throw, and timed to the balloon.</summary>
    public async Task Throw(string movement, string answer, CancellationToken cancel)
    {
        SetMoving(true);
        OctopusAndCastle.Play(answer);
        await Rezoda.Perform(movement, cancel);
        OctopusAndCastle.Play(OctopusIdle, loop: true);
    }
}
