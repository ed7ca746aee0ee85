namespace Pivran.Game.BreakTheEgg;

/// <summary>Break the egg: ten knocks, each with the same sound, open an egg, and a word with that sound hatches.</summary>
public sealed class BreakTheEggManager : GameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.GuidingFinish or StateName.Status.ResultKnockEggFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.ResultKnockEgg, eventType.Data); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, adapter.GetData<InitStateData>(0));
}
