namespace Pivran.Game.RurazirAzEdor;

public sealed class RurazirAzEdorFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GamePlayState());
        Add(StateName.Name.EndGame, new EndGameState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.Guiding, new GuidingState());
    }
}
