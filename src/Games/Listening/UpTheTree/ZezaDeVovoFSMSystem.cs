namespace Pivran.Game.ZezaDeVovo;

public sealed class ZezaDeVovoFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.None, new ZezaDeVovoNameGameState());
        Add(StateName.Name.Init, new ZezaDeVovoInitState());
        Add(StateName.Name.Intro, new ZezaDeVovoIntroState());
        Add(StateName.Name.GamePlay, new ZezaDeVovoGamePlayState());
        Add(StateName.Name.NextMiniTurn, new ZezaDeVovoNextMiniTurnState());
        Add(StateName.Name.Finish, new ZezaDeVovoFinishState());
    }
}
