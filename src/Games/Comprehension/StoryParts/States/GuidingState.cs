using Pivran.Game.Helper;
using PivranBase.Guiding;

namespace Pivran.Game.StoryElement;

public sealed record GuidingStateDependency(
    GuidingController GuidingHand, GuidingConfig GuidingConfig, ListTargetAnswerController ListTargetAnswer,
    ListAnswerController ListAnswer);

/// <summary>The hand shows the way of one card after another, chosen by chance, until the child touches one.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    protected override async Task ShowHint(CancellationToken visit)
    {
        // The last card may still be on its way back.
        await Wait.Until(() => Scene.ListAnswer.GetListUnDraggedAnswer() is not [], visit);

        var cards = Scene.ListAnswer.GetListUnDraggedAnswer();
        while (true)
        {
            var pause = Wait.Milliseconds(Scene.GuidingConfig.TimeDelay, visit);
            await Demonstrate(Chance.Pick(cards), visit);
            await pause;
        }
    }

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChanel(StateName.Status.GuidingFinish, touch));

    Task Demonstrate(ButtonAnswerController card, CancellationToken visit)
    {
        var slot = Scene.ListTargetAnswer.GetTargetAnswerByIndex(card.Answer.Index);
        PlayAudioHelper.PlayAudio(Scene.GuidingConfig.Sfx_guiding);
        return Scene.GuidingHand.ShowDrag(card.Owner, slot.Owner, seconds: 1, visit);
    }
}
