/*
 * Registers the game's six states under their names when the system wakes, with an animation time
 * of 1 for the intro and delays of 300 and 500 for play and the next turn.
 */
namespace Pivran.Game.ZorezudOvozove;

public sealed class ZorezudOvozoveFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState(timeAnimation: 1));
        Add(StateName.Name.GamePlay, new GamePlayState(delay: 300));
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.NextTurn, new NextTurnState(delay: 500));
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
