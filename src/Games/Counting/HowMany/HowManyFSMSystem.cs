namespace Pivran.Game.HowMany;

public sealed class HowManyFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GamePlayState());
        Add(StateName.Name.ResultAnswer, new ResultAnswerState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
