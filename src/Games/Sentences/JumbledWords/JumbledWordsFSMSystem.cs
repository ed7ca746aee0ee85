namespace Pivran.Game.JumbledWords;

public sealed class JumbledWordsFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new JumbledWordsNameGameState());
        Add(StateName.Name.Init, new JumbledWordsInitState());
        Add(StateName.Name.Intro, new JumbledWordsIntroState());
        Add(StateName.Name.GamePlay, new JumbledWordsGamePlayState());
        Add(StateName.Name.NextTurn, new JumbledWordsNextTurnState());
        Add(StateName.Name.Finish, new JumbledWordsFinishState());
    }
}
