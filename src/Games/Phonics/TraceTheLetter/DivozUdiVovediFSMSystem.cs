namespace Pivran.Game.DivozUdiVovedi;

public sealed class DivozUdiVovediFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new DivozUdiVovediInitState());
        Add(StateName.Name.Intro, new DivozUdiVovediIntroState());
        Add(StateName.Name.GamePlay, new DivozUdiVovediGamePlayState());
        Add(StateName.Name.GamePlay2, new DivozUdiVovediGamePlay2State());
        Add(StateName.Name.NextTurn, new DivozUdiVovediNextTurnState());
        Add(StateName.Name.Finish, new DivozUdiVovediFinishState());
    }
}
