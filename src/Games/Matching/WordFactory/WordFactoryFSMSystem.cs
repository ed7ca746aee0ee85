namespace Pivran.Game.WordFactory;

public sealed class WordFactoryFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new WordFactoryInitState());
        Add(StateName.Intro, new WordFactoryIntroState());
        Add(StateName.GamePlay, new WordFactoryGamePlayState());
        Add(StateName.EndGame, new WordFactoryEndGame());
    }
}
