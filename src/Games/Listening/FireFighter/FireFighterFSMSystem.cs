namespace Pivran.Game.FireFighter;

public sealed class FireFighterFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new FireFighterInitState());
        Add(StateName.Intro, new FireFighterIntroState());
        Add(StateName.GamePlay, new FireFighterGamePlayState());
        Add(StateName.EndGame, new FireFighterEndGameState());
    }
}
