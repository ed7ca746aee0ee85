namespace Pivran.Game.HatchingEggs;

/// <summary>Hatching eggs: the child taps the hen that carries the word on the board, and each time an egg hatches.</summary>
public sealed class HatchingEggManager : StagedGameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish or StateName.Status.NextTurnFinish:
                Goto(StateName.Name.Intro, TurnData<DataGamePlay>());
                break;
            case StateName.Status.NextMiniTurn: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, TurnData<NextTurnData>()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin()
    {
        StaticValue.CurrentMiniTurn = 0;
        Goto(StateName.Name.Init);
    }
}
