/// <summary>
/// A character who acts when its game enters a state or plays a sound. Nothing waits for it.
/// On a spoken line, a first "talk" lasts until the line has been said.
/// </summary>
public class Onlooker : ChannelListener<SoundChannel>
{
    [Scene] protected SkeletonGraphic actor;
    [Scene] List<Cue> cues;

    public override void OnMMEvent(SoundChannel eventType)
    {
        if (eventType.AudioClip is not { } clip || cues.Find(cue => cue.Sound?.Name == clip.Name) is not { } cue) return;
        if (clip.Speech is not null && cue.Does is [Acting.Talking, .. var then]) actor.Talk(then, DestroyToken).Forget();
        else actor.Act(cue.Does);
    }

    protected override void OnStart() => Owner.GetInParents<GameFSMSystem>()!.Entering += state =>
    {
        if (cues.Find(cue => cue.State == state) is { } cue) actor.Act(cue.Does);
    };

    [Scene]
    public sealed record Cue(string[] Does, string? State, AudioClip? Sound);
}
