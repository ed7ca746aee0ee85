/*
 * Registers one state object under each name that BreakTheEggManager passes to Goto; a new state
 * needs an entry here before the manager can go to it.
 */
namespace Pivran.Game.BreakTheEgg;

public sealed class BreakTheEggFSMSytem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GameplayState());
        Add(StateName.Name.ResultKnockEgg, new ResultKnockEggState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
