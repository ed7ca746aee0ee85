namespace Pivran.Game.StoryElement;

public sealed class StoryElementFSMSytem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GameplayState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.Review, new ReviewState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
