/*
 * Registers the states under the names that the manager passes to Goto; a name without an entry
 * here has no state.
 */
namespace Pivran.Game.ShadowMatching;

public sealed class ShadowMatchingFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new ShadowMatchingInitState());
        Add(StateName.Intro, new ShadowMatchingIntroSate());
        Add(StateName.GamePlay, new ShadowMatchingGamePlaySate());
        Add(StateName.FinishTurn, new ShadowMatchingFinishTurnState());
    }
}
