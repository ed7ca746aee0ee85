namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>Word race: the child picks a runner, who gains a stage for each heard word that is tapped.</summary>
public sealed class DizeduvOzaruvazUvurManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.PreGamePlay, TurnData<PreGamePlayData>()); break;
            case StateName.Status.PreGamePlayFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.NextTurnStart: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.PreEndGameStart: Goto(StateName.Name.PreEndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
