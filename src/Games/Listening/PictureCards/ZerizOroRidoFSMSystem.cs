namespace Pivran.Game.ZerizOroRido;

public sealed class ZerizOroRidoFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GameplayState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
