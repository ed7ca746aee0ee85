namespace Pivran.Game.DAVIdovizev;

/// <summary>Flying saucer: a visitor beams down and describes each word; then the child taps those that are named.</summary>
public sealed class DAVIdovizevManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro, TurnData<DataGame>()); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.PreGamePlay, TurnData<DataTurn>()); break;
            case StateName.Status.PreGamePlayFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
