public static class Acting
{
    public const string Talking = "talk";

    /// <summary>In seconds: between the clips of one line it is never silent for that long.</summary>
    const float Pause = 0.1f;

    /// <summary>Plays the movements one after another, then returns to the one that the scene file gave the actor.</summary>
    public static void Act(this SkeletonGraphic actor, params string[] movements)
    {
        string[] all = [.. movements, actor.RestingMovement()];
        actor.Play(all[0], loop: all.Length == 1);
        foreach (var (place, movement) in all.Index().Skip(1)) actor.Queue(movement, loop: place == all.Length - 1);
    }

    /// <summary>
    /// Moves the mouth until the line is over that begins now, and then acts. After another movement, such as at a tap, he talks on.
    /// If that movement outlasts the line, he does not act.
    /// </summary>
    public static async Task Talk(this SkeletonGraphic actor, string[] then, CancellationToken cancel)
    {
        var talk = actor.Play(Talking, loop: true);
        for (var silence = 0f; silence < Pause; silence = Mixer.IsSpeaking ? 0 : silence + Clock.Delta)
        {
            await Wait.Frame(cancel);
            if (Mixer.IsSpeaking && actor.IsResting()) talk = actor.Play(Talking, loop: true);
        }

        if (actor.State.GetCurrent(0) == talk) actor.Act(then);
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

    /// <summary>Not while the same movement is only a part of what he acts.</summary>
    static bool IsResting(this SkeletonGraphic actor) =>
        actor.State.GetCurrent(0) is { Loop: true } current && current.Animation.Name == actor.RestingMovement();

    /// <summary>The one that the scene file gave the actor.</summary>
    static string RestingMovement(this SkeletonGraphic actor) => actor.Animation ?? "idle";
}
