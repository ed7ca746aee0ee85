namespace Pivran.Game.DizeduvOzaruvazUvur;

static class Movements
{
    /// <summary>Plays the first movement once and loops the second; without a second, it loops the first.</summary>
    public static void PlayThenLoop(this SkeletonGraphic actor, string first, string? second)
    {
        actor.Play(first, loop: second is null);
        if (second is not null) actor.Queue(second, loop: true);
    }
}
