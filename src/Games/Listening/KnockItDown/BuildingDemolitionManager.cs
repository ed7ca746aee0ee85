namespace Pivran.Game.BuildingDemolition;

/// <summary>Knock it down: Zur smashes the window with the heard word, and at last the whole house.</summary>
public sealed class BuildingDemolitionManager : StagedGameManager<StateChannel>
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
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<InitData>());
}
