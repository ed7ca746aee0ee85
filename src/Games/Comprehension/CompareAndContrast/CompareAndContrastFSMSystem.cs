namespace Pivran.Game.CompareAndContrast;

public sealed class CompareAndContrastFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new CompareAndContrastNameGameState());
        Add(StateName.Name.Init, new CompareAndContrastInitState());
        Add(StateName.Name.Intro, new CompareAndContrastIntroState());
        Add(StateName.Name.GamePlay, new CompareAndContrastGamePlayState());
        Add(StateName.Name.NextTurn, new CompareAndContrastNextTurnState());
        Add(StateName.Name.Finish, new CompareAndContrastFinishState());
    }
}
