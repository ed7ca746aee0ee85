namespace Pivran.Game.OpenQuestion;

/// <summary>The onlooker who asks the question: his mouth moves for as long as the topic is spoken.</summary>
public sealed class Presenter : Onlooker
{
    [Scene] ButtonSpeakerController speaker;

    public override void OnMMEvent(SoundChannel eventType)
    {
        base.OnMMEvent(eventType);
        if (eventType.AudioClip is { } clip && clip == speaker.AudioTopic) actor.Talk(then: [], DestroyToken).Forget();
    }
}
