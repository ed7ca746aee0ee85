/// <summary>A character who acts when its game enters a state or plays a sound. Nothing waits for it.</summary>
public class Onlooker : ChannelListener<SoundChannel>
{
    [Scene] protected SkeletonGraphic actor;
    [Scene] List<Cue> cues;

    public override void OnMMEvent(SoundChannel eventType)
    {
        if (eventType.AudioClip is { } clip) ActOn(cue => cue.Sound?.Name == clip.Name);
    }

    protected override void OnStart() =>
        Owner.GetInParents<GameFSMSystem>()!.Entering += state => ActOn(cue => cue.State == state);

    void ActOn(Predicate<Cue> isDue)
    {
        if (cues.Find(isDue) is { } cue) actor.Act(cue.Does);
    }

    [Scene]
    public sealed record Cue(string[] Does, string? State, AudioClip? Sound);
}
