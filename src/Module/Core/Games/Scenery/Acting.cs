public static class Acting
{
    /// <summary>Plays the movements one after another, then returns to the one that the scene file gave the actor.</summary>
    public static void Act(this SkeletonGraphic actor, params string[] movements)
    {
        actor.Play(movements[0]);
        foreach (var movement in movements.Skip(1)) actor.Queue(movement);
        actor.Queue(actor.Animation ?? "idle", loop: true);
    }
}
