/*
 * Demonstrates the right move and then reports GuidingFinish, passing on the touch that the hint
 * ended with, or null, so that play can go on from it.
 */
using PivranBase.Guiding;

namespace Pivran.Game.WhatHappenNext;

public sealed record GuidingStateDependency(
    GuidingController Guiding, List<ButtonAnswerController> ListButtonAnswer, TrainController TrainController);

/// <summary>The hand goes from the right card to the gap.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChannel>
{
    protected override Task ShowHint(CancellationToken visit)
    {
        // First throws when no card is correct, so the cards must hold a right answer.
        var card = Scene.ListButtonAnswer.First(card => card.IsCorrect);
        return Scene.Guiding.ShowDrag(card.Owner, Scene.TrainController.GetOverlapTargetAnswer().Owner, seconds: 1, visit);
    }

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));
}
