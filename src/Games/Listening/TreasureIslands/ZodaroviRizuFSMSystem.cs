namespace Pivran.Game.ZodaroviRizu;

public sealed class ZodaroviRizuFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new ZodaroviRizuInitState());
        Add(StateName.Name.Intro, new ZodaroviRizuIntroState());
        Add(StateName.Name.GamePlay, new ZodaroviRizuGamePlayState());
        Add(StateName.Name.Finish, new ZodaroviRizuFinishState());
    }
}
