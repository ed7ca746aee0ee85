namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed class IntroNameGame : TitlePanel;
