namespace Pivran.Game.StoryElement;

/// <summary>Story parts: the child sticks who, where, the problem and its solution into their places in a book.</summary>
public sealed class StoryElementManager : GameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.Review); break;
            case StateName.Status.ReviewEnd: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, adapter.GetData<InitStateData>(0));
}
