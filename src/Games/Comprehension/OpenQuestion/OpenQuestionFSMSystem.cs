namespace Pivran.Game.OpenQuestion;

public sealed class OpenQuestionFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.GamePlay, new GameplayState());
        Add(StateName.Name.EndGame, new EndgameState());
    }
}
