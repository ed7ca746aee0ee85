namespace Pivran.Game.BuildingDemolition;

public sealed class BuildingDemolitionFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.PreGamePlay, new PreGamePlayState());
        Add(StateName.Name.GamePlay, new GamePlayState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.Guiding, new GuidingState());
    }
}
