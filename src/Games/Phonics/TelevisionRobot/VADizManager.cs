namespace Pivran.Game.VADiz;

/// <summary>Television robot: a television for each sound; they fuse into the word, and the child finds its picture.</summary>
public sealed class VADizManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro, TurnData<DataTurn>()); break;
            case StateName.Status.IntroStart: Goto(StateName.Name.Intro, eventType.Data); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.Review); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding, eventType.Data); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
            case StateName.Status.ReviewFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
