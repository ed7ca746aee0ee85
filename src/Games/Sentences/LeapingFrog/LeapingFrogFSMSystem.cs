/*
 * Registers one state object under each name that LeapingFrogManager goes to. The objects are
 * created once and visited again for later sentences, so a visit must reset its own fields.
 */
namespace Pivran.Game.LeapingFrog;

public sealed class LeapingFrogFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new LeapingFrogNameGameState());
        Add(StateName.Name.Init, new LeapingFrogInitState());
        Add(StateName.Name.Intro, new LeapingFrogIntroState());
        Add(StateName.Name.Intro1, new LeapingFrogIntro1State());
        Add(StateName.Name.GamePlay, new LeapingFrogGamePlayState());
        Add(StateName.Name.NextTurn, new LeapingFrogNextTurnState());
        Add(StateName.Name.Finish, new LeapingFrogFinishState());
    }
}
