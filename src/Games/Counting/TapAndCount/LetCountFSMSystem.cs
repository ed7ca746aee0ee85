/*
 * Registers the game's nine states when the system wakes. LetCountManager moves between them by
 * these names, so a new state needs an entry here as well as a case there that leads to it.
 */
namespace Pivran.Game.LetCount;

public sealed class LetCountFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.GamePlay, new GameplayState());
        Add(StateName.Name.GuidingMiniTurnOne, new GuidingMiniTurnOneState());
        Add(StateName.Name.NextMiniTurnTwo, new NextMiniTurnTwoState());
        Add(StateName.Name.GamePlayMiniTurnTwo, new GameplayMiniTurnTwoState());
        Add(StateName.Name.ResultState, new HandleResultState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
