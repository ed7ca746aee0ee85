namespace Pivran.Game.IconFilling;

public sealed class IconFillingFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new InitState());
        Add(StateName.Intro, new IntroState());
        Add(StateName.GamePlay, new GamePlayState());
        Add(StateName.FinishTurn, new FinishTurnState());
        Add(StateName.EndGame, new EndGameState());
    }
}
