using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record GuidingDependency(GuidingController GuidingController, AnswerSystemController AnswerSystemController);

/// <summary>The hand taps the right answer. A tap on the question says it again and lets the hint go on.</summary>
public sealed class GuidingState : HintState<GuidingDependency, AnswerChannel>, EventListener<QuestionChannel>
{
    public void OnMMEvent(QuestionChannel eventType) => SoundCommand.Play(SoundChannel.PLAY_SOUND, eventType.Data);

    protected override Task ShowHint(CancellationToken visit)
    {
        ListenDuring<QuestionChannel>(visit, this);
        return Scene.GuidingController.ShowTap(Scene.AnswerSystemController.GetRightAnswer().Owner, visit);
    }

    protected override void Finish(AnswerChannel? touch) =>
        Raise(new StateChannel(touch is null ? StateStatus.GuidingFinish : StateStatus.CheckAnswerStart, touch?.Data));
}
