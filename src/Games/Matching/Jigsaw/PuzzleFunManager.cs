/*
 * Leads the jigsaw from state to state: each reports its end in a StateChannel, and the answer
 * here is the next Goto. Intro, GamePlay, Result and NextTurn repeat for each picture until
 * NextTurn reports EndGameStart. Guiding is a detour that leads back into GamePlay.
 */
namespace Pivran.Game.PuzzleFun;

/// <summary>Jigsaw: a picture falls into four or six pieces, and the child puts it together and hears its word.</summary>
public sealed class PuzzleFunManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro, TurnData<IntroData>()); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            // The data is the touch that ended the hint, or null; play must get it to go on with
            // that touch.
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.Result); break;
            case StateName.Status.ResultFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
