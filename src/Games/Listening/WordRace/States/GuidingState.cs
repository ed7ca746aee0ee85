using Pivran.Game.Helper;
using PivranBase.Guiding;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record GuidingStateDependency(GuidingController Guiding, List<ButtonAnswerController> ListButton);

/// <summary>The word is said again, and the hand taps it once, unless a touch comes first.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel, PreGamePlayData>
{
    /// <summary>The track that passes is no touch.</summary>
    public override void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.TypeEvent != AnswerChanel.Type.MoveDone) base.OnMMEvent(eventType);
    }

    protected override Task ShowHint(PreGamePlayData data, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(data.TurnData.AudioWord);
        return Scene.Guiding.ShowTap(Scene.ListButton.First(button => button.IsCorrect).Owner, visit);
    }

    protected override void Finish(AnswerChanel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}
