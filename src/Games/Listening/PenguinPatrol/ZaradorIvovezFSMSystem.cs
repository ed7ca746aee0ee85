namespace Pivran.Game.ZaradorIvovez;

public sealed class ZaradorIvovezFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new ZaradorIvovezNameGameState());
        Add(StateName.Name.Init, new ZaradorIvovezInitState());
        Add(StateName.Name.Intro, new ZaradorIvovezIntroState());
        Add(StateName.Name.GamePlay, new ZaradorIvovezGamePlayState());
        Add(StateName.Name.Correct, new ZaradorIvovezCorrectState());
        Add(StateName.Name.False, new ZaradorIvovezFalseState());
        Add(StateName.Name.NextTurn, new ZaradorIvovezNextTurnState());
        Add(StateName.Name.Finish, new ZaradorIvovezFinishState());
    }
}
