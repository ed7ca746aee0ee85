namespace Pivran.Game.OpenQuestion;

/// <summary>Shows one topic to talk about. Nothing is judged: the game ends when the child taps Next.</summary>
public sealed class OpenQuestionManager : GameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, adapter.GetData<InitStateData>(0));
}
