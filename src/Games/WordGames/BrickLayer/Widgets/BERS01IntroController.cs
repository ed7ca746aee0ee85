namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed class BERS01IntroController : TitlePanel
{
    /// <summary>In this game the dark does not fade out: it is gone at once.</summary>
    public void UnActiveIntro() => Owner.SetActive(false);
}
