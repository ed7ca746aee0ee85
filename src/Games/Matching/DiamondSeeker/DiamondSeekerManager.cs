namespace Pivran.Game.DiamondSeeker;

public sealed class DiamondSeekerManager : MiniTurnGameManager<StateChannel>
{
    protected override bool HasTitle => false;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro, new IntroData(CurrentTurn)); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish or StateName.Status.FalseFinish:
                Goto(StateName.Name.GamePlay, new GamePlayData(eventType.Data));
                break;
            case StateName.Status.CorrectStart: Goto(StateName.Name.Correct, eventType.Data); break;
            case StateName.Status.FalseStart: Goto(StateName.Name.False, eventType.Data); break;
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, FinishMiniTurn()); break;
            case StateName.Status.NextTurnFinish: BeginNextTurn(); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
