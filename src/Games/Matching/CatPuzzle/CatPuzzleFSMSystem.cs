namespace Pivran.Game.CatPuzzle;

public sealed class CatPuzzleFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new CatPuzzleInitState());
        Add(StateName.Name.GamePlay, new CatPuzzleGamePlayState());
        Add(StateName.Name.NextTurn, new CatPuzzleNextTurnState());
        Add(StateName.Name.Finish, new CatPuzzleFinishState());
    }
}
