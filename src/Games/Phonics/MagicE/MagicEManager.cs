namespace Pivran.Game.MagicE;

/// <summary>Magic e: stars spell a short word; the child wakes a fallen star, whose e makes a long word of it.</summary>
public sealed class MagicEManager : StagedGameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish or StateName.Status.IntroStart:
                Goto(StateName.Name.Intro, TurnData<IntroStateData>());
                break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.PreGamePlay, eventType.Data); break;
            case StateName.Status.PreGamePlayFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding, eventType.Data); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.ResultPlay, adapter.GetMaxTurn()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
