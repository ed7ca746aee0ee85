namespace Pivran.Game.MightyWizard;

public sealed class MightyWizardFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new MightyWizardInitState());
        Add(StateName.Intro, new MightyWizardIntroState());
        Add(StateName.GamePlay, new MightyWizardGameplayState());
        Add(StateName.EndGame, new MightyWizardEndGameState());
    }
}
