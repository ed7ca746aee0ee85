public static class Acting
{
    /// <summary>Plays the movements one after another, then returns to the one that the scene file gave the actor.</summary>
    public static void Act(this SkeletonGraphic actor, params string[] movements)
    {
        actor.Play(movements[0]);
        foreach (var movement in movements.Skip(1)) actor.Queue(movement);
        actor.Queue(actor.Animation ?? "idle", loop: true);
    }

    /// <summary>Plays the movement once and waits for its length, even if it is replaced or hidden meanwhile.</summary>
    public static Task Perform(this SkeletonGraphic actor, string movement, CancellationToken cancel)
    {
        actor.Play(movement);
        return Wait.Seconds(actor.DurationOf(movement), cancel);
    }

    /// <summary>
    /// Changes the skin at once, also during a movement, and for copies of the actor. A name that the actor lacks changes nothing.
    /// </summary>
    public static void SetSkin(this SkeletonGraphic actor, string name)
    {
        if (actor.Data?.FindSkin(name) is null) return;
        actor.Skin = name;
        actor.Skeleton.SetSkin(name);
        actor.Skeleton.SetToSetupPose();
        actor.ApplyNow();
    }

    /// <summary>Empty without a skin.</summary>
    public static string GetCurrentSkinName(this SkeletonGraphic actor) => actor.Skeleton.Skin?.Name ?? "";
}
