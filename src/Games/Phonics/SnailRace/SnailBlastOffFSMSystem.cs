namespace Pivran.Game.SnailBlast;

public sealed class SnailBlastOffFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new SnailBlastInitState());
        Add(StateName.Intro, new SnailBlastIntroState());
        Add(StateName.GamePlay, new SnailBlastGamePlayState());
        Add(StateName.EndGame, new SnailBlastEndGameState());
    }
}
