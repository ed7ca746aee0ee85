namespace Pivran.Game.OpenQuestion;

/// <summary>The onlooker who asks the question: his mouth moves for as long as the topic is spoken.</summary>
public sealed class Presenter : Onlooker
{
    const string Talk = "talk";

    [Scene] ButtonSpeakerController speaker;

    public override void OnMMEvent(SoundChannel eventType)
    {
        base.OnMMEvent(eventType);
        if (eventType.AudioClip is not { } clip || clip != speaker.AudioTopic) return;
        actor.Act([.. Enumerable.Repeat(Talk, Math.Max(1, (int)MathF.Round(clip.Length / actor.DurationOf(Talk))))]);
    }
}
