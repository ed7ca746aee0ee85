namespace Pivran.Game.NinjaEscape;

public sealed class NinjaEscapeFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new NinjaEscapeInitState());
        Add(StateName.Intro, new NinjaEscapeIntroState());
        Add(StateName.GamePlay, new NinjaEscapeGamePlayState());
        Add(StateName.EndGame, new NinjaEscapeEndGameState());
    }
}
