using PivranBase.Observer;

namespace Pivran.Game.RidozAzo;

public sealed record GuidingStateDependency(ListAnswerController ListAnswer, ButtonSpeakerController SpeakerController);

/// <summary>Makes the right fruit pulse, which goes on until that fruit is tapped, and hands on a tap on any fruit.</summary>
public sealed class GuidingState : GameState<GuidingStateDependency>, EventListener<AnswerChannel>
{
    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.TypeEvent == AnswerChannel.Type.Speaker) Run(SayAgain);
        else Raise(new StateChannel(StateName.Status.GuidingFinish, eventType));
    }

    protected override Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.SpeakerController.IsOpen = true;
        Scene.ListAnswer.GetCorrectAnswer().Pulse(1.1f, seconds: 0.3f);
        return Task.CompletedTask;
    }

    async Task SayAgain(CancellationToken visit)
    {
        await Scene.SpeakerController.Say(visit);
        Scene.SpeakerController.IsOpen = true;
    }
}
