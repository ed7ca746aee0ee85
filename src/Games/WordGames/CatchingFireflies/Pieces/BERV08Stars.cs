namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>One star for each catch of the turn.</summary>
public sealed class BERV08Stars : Component
{
    [Scene] StarBar bar;

    /// <summary>How many fireflies the turn asks for: one star each.</summary>
    public int NumberStarActive { get; set; }

    /// <summary>How many words the turn has.</summary>
    public int NumberJar { get; set; }

    /// <summary>Hides the row until <see cref="SetUpUiStar"/>.</summary>
    public void UnActiveAllStar() => Owner.SetActive(false);

    public void SetUpUiStar()
    {
        Owner.SetActive(true);
        bar.SetCount(NumberStarActive);
    }

    public void ActiveStar() => bar.Win(bar.WonCount);
}
