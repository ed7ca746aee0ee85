using Pivran.Game.Helper;

namespace Pivran.Game.CatPuzzle;

public sealed record NextTurnDependency(
    AnimHandCat AnimHandCat, ListButton ListButton, QuestionController QuestionController, AudioClip AudioHand);

/// <summary>The cards that are left shrink, and the paw knocks the last picture away.</summary>
public sealed class CatPuzzleNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override async Task Visit(NextTurnData data, CancellationToken visit)
    {
        await HandMove(visit);
        var isLast = data.IsLastTurn;
        Raise(new StateChannel(isLast ? StateName.Status.FinishStart : StateName.Status.NextTurnFinish));
    }

    async Task HandMove(CancellationToken visit)
    {
        Scene.ListButton.OutButton();
        Run(Scene.AnimHandCat.AnimHand);
        await Wait.UnscaledSeconds(0.7f, visit);
        PlayAudioHelper.PlayAudio(Scene.AudioHand);
        await Scene.QuestionController.Move(0.5f).Await(visit);
    }
}
