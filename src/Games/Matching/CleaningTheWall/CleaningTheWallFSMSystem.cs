namespace Pivran.Game.CleaningTheWall;

public sealed class CleaningTheWallFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new CleaningTheWallInitState());
        Add(StateName.Intro, new CleaningTheWallIntroState());
        Add(StateName.GamePlay, new CleaningTheWallGamePlayState());
        Add(StateName.GamePlayImg, new CleaningTheWallGamePlayCorrectImgState());
        Add(StateName.GamePlayTxt, new CleaningTheWallGamePlayCorrectTxtState());
        Add(StateName.EndGame, new CleaningTheWallEndGameState());
    }
}
