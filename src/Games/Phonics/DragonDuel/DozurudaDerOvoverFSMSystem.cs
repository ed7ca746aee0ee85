namespace Pivran.Game.DozurudaDerOvover;

public sealed class DozurudaDerOvoverFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new DozurudaDerOvoverNameGameState());
        Add(StateName.Name.Init, new DozurudaDerOvoverInitState());
        Add(StateName.Name.Intro, new DozurudaDerOvoverIntroState());
        Add(StateName.Name.Intro2, new DozurudaDerOvoverIntro2State());
        Add(StateName.Name.GamePlay, new DozurudaDerOvoverGamePlayState());
        Add(StateName.Name.Correct, new DozurudaDerOvoverCorrectState());
        Add(StateName.Name.False, new DozurudaDerOvoverFalseState());
        Add(StateName.Name.NextTurn, new DozurudaDerOvoverNextTurnState());
        Add(StateName.Name.Finish, new DozurudaDerOvoverFinishState());
    }
}
