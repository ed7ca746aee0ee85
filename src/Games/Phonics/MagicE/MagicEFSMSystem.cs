namespace Pivran.Game.MagicE;

public sealed class MagicEFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.PreGamePlay, new PreGamePlayState());
        Add(StateName.Name.GamePlay, new GamePlayState());
        Add(StateName.Name.ResultPlay, new ResultPlayState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
