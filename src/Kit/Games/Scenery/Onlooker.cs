/// <summary>
/// A character who acts when its game enters a state or plays a sound. Nothing waits for it.
/// On a spoken line, a first "talk" lasts until the line has been said. In a state, "talk" waits for the first line.
/// </summary>
public class Onlooker : ChannelListener<SoundChannel>
{
    [Scene] protected SkeletonGraphic actor;
    [Scene] List<Cue> cues;

    /// <summary>Begins with "talk": what he does on the first line that is spoken in the state.</summary>
    string[] onFirstLine = [];

    public override void OnMMEvent(SoundChannel eventType)
    {
        if (eventType.AudioClip is not { } clip) return;
        var cue = cues.Find(cue => cue.Sound?.Name == clip.Name);
        if (clip.Speech is not null && (cue?.Does ?? onFirstLine) is [Acting.Talking, .. var then])
        {
            onFirstLine = [];
            actor.Talk(then, DestroyToken).Forget();
        }
        else if (cue is not null)
        {
            actor.Act(cue.Does);
        }
    }

    protected override void OnStart() => Owner.GetInParents<GameFSMSystem>()!.Entering += state =>
    {
        var does = cues.Find(cue => cue.State == state)?.Does ?? [];
        var atOnce = does.TakeWhile(movement => movement != Acting.Talking).ToArray();
        onFirstLine = does[atOnce.Length..];
        if (atOnce.Length > 0) actor.Act(atOnce);
    };

    [Scene]
    public sealed record Cue(string[] Does, string? State, AudioClip? Sound);
}
