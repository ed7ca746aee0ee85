/*
 * Registers one state object per name. The manager returns to Init for each further word, so these
 * objects are reused and must reset their own counters.
 */
namespace Pivran.Game.BuildTheBridge;

public sealed class BuildTheBridgeFSM : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new InitState());
        Add(StateName.Intro, new IntroState());
        Add(StateName.GamePlay, new GamePlayState());
        Add(StateName.EndTurn, new EndTurnState());
        Add(StateName.EndGame, new EndGameState());
    }
}
