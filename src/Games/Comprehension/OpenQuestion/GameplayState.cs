using PivranBase.Observer;

namespace Pivran.Game.OpenQuestion;

public sealed record GameplayStateDependency(ButtonSpeakerController ButtonSpeaker, ButtonNextController ButtonNext);

/// <summary>Time to talk: the speaker repeats the topic, Next ends the game.</summary>
public sealed class GameplayState : GameState<GameplayStateDependency>, EventListener<AnswerChanel>
{
    public void OnMMEvent(AnswerChanel eventType)
    {
        switch (eventType.TypeEvent)
        {
            case AnswerChanel.Type.Click:
                Run(RepeatTopic);
                break;
            case AnswerChanel.Type.Next:
                TakeTouches(false);
                Raise(new StateChannel(StateName.Status.PlayFinish));
                break;
        }
    }

    protected override Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        TakeTouches(true);
        return Task.CompletedTask;
    }

    async Task RepeatTopic(CancellationToken visit)
    {
        Scene.ButtonSpeaker.IsPlayAudio = true;
        TakeTouches(false);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, Scene.ButtonSpeaker.AudioTopic, visit);
        Scene.ButtonSpeaker.IsPlayAudio = false;
        TakeTouches(true);
    }

    void TakeTouches(bool on)
    {
        Scene.ButtonSpeaker.IsOpen = on;
        Scene.ButtonNext.IsOpen = on;
    }
}
