namespace Pivran.Game.DiamondSeeker;

public sealed class DiamondSeekerFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new DiamondSeekerInitState());
        Add(StateName.Name.Intro, new DiamondSeekerIntroState());
        Add(StateName.Name.GamePlay, new DiamondSeekerGamePlayState());
        Add(StateName.Name.Correct, new DiamondSeekerCorrectState());
        Add(StateName.Name.False, new DiamondSeekerFalseState());
        Add(StateName.Name.NextTurn, new DiamondSeekerNextTurnState());
        Add(StateName.Name.Guiding, new DiamondSeekerGuidingState());
        Add(StateName.Name.Finish, new DiamondSeekerFinishState());
    }
}
