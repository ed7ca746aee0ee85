/*
 * Registers one state object under each name that the manager goes to; as each is made once,
 * fields such as the play state's counters outlast a turn.
 */
namespace Pivran.Game.PuzzleFun;

public sealed class PuzzleFunFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GamePlayState());
        Add(StateName.Name.Result, new ResultState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
