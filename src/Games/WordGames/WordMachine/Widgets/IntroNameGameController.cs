namespace Pivran.PivranGo.BERS02WordMachine;

public sealed class IntroNameGameController : TitlePanel;
