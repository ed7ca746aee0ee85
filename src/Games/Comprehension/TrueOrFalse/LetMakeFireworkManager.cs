namespace Pivran.Game.LetMakeFirework;

/// <summary>True or false: the child picks one of two answers and Zur lights it; only the right one makes fireworks.</summary>
public sealed class LetMakeFireworkManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro, TurnData<DataGamePlay>()); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
