using Pivran.Game.Helper;

namespace Pivran.Game.ZerizOroRido;

public sealed record NextTurnStateDependency(
    List<ElementController> ListElement, NextTurnConfig NextTurnConfig, AnimZurConfig AnimZurConfig, AnimZurController AnimZur,
    List<AnimTreeController> ListAnimTree);

/// <summary>Leaves the words in view for a moment; then the cards go, or after the last turn the wood comes to rest.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const int TIME_DELAY = 1000;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        await Wait.Milliseconds(TIME_DELAY, visit);
        if (hasMoreTurns)
        {
            PlayAudioHelper.PlayAudio(Scene.NextTurnConfig.SfxSlide);
            Scene.ListElement.ForEach(card => card.SetActive(false));
        }
        else
        {
            await Wait.Milliseconds(TIME_DELAY, visit);
            Scene.AnimZur.PlayAnim(Scene.AnimZurConfig.Idle, loop: false);
            Scene.ListAnimTree.ForEach(tree => tree.SetFreeze());
        }

        await Wait.Milliseconds(TIME_DELAY, visit);
        Raise(new StateChanel(hasMoreTurns ? StateName.Status.NextTurnFinish : StateName.Status.EndGameStart));
    }
}
