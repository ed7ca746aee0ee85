namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed class BERS01System : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BERS01Event.InitStart, new BERS01InitState());
        Add(BERS01Event.IntroStart, new BERS01IntroState());
        Add(BERS01Event.PrepareStart, new BERS01PrepareState());
        Add(BERS01Event.PivranControl, new BERS01PivranControllState());
        Add(BERS01Event.GamePlay, new BERS01GameControllState());
        Add(BERS01Event.Checking, new BERS01CheckingState());
        Add(BERS01Event.EndGameStart, new BERS01EndGameState());
    }
}
