namespace Pivran.Game.RurazirAzEdor;

/// <summary>Chicken coops: hens run about with words on them, and the child carries each to the coop of its word.</summary>
public sealed class RurazirAzEdorManager : GameManager<StateChannel>
{
    int currentTurn;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.IntroFinish: Goto(StateName.Name.Init, adapter.GetData<InitData>(currentTurn)); break;
            case StateName.Status.InitFinish or StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.PlayFinish:
                currentTurn++;
                Goto(currentTurn < adapter.GetMaxTurn() ? StateName.Name.NextTurn : StateName.Name.EndGame);
                break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Intro);
}
