namespace Pivran.Game.VARirerad;

/// <summary>Monster battle: on the trail to a treasure, each heard word that the child finds sends a monster packing.</summary>
public sealed class VARireradManager : GameManager<StateChannel>
{
    int currentTurn;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStart: Begin(); break;
            case StateName.Status.IntroStart: Goto(StateName.Name.Intro, adapter.GetMaxTurn()); break;
            case StateName.Status.PlayStart: Goto(StateName.Name.GamePlay, currentTurn); break;
            case StateName.Status.NextTurnStart:
                Goto(StateName.Name.NextTurn, new NextTurnData(adapter.GetMaxTurn(), ++currentTurn));
                break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, adapter.GetData<InitData>(currentTurn));
}
