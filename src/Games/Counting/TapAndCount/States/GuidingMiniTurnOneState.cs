/*
 * Repeats the first question through the banner, which still holds the clips from InitState.
 * Finish hands on the picture tapped meanwhile, or null, so that GameplayState can count it.
 */
namespace Pivran.Game.LetCount;

public sealed record GuidingMiniTurnOneStateDependency(BarQuestionController BarQuestionController);

/// <summary>Reads the counting question again.</summary>
public sealed class GuidingMiniTurnOneState : HintState<GuidingMiniTurnOneStateDependency, AnswerChanel>
{
    protected override Task ShowHint(CancellationToken visit) =>
        Scene.BarQuestionController.PlayQuestionAudio(visit);

    protected override void Finish(AnswerChanel? touch) =>
        Raise(new StateChanel(StateName.Status.GuidingMiniTurnOneFinish, touch?.Data));
}
