namespace Pivran.Game.FruitJumpRope;

public sealed class FruitJumpRopeFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new FruitJumpRopeNameGameState());
        Add(StateName.Name.Init, new FruitJumpRopeInitState());
        Add(StateName.Name.Intro, new FruitJumpRopeIntroState());
        Add(StateName.Name.GamePlay, new FruitJumpRopeGamePlayState());
        Add(StateName.Name.GamePlay2, new FruitJumpRopeGamePlay2State());
        Add(StateName.Name.NextTurn, new FruitJumpRopeNextMiniTurnState());
        Add(StateName.Name.Finish, new FruitJumpRopeFinishState());
    }
}
