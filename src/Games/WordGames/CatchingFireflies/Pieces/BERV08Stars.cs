namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>One star for each catch of the turn.</summary>
public sealed class BERV08Stars : Component
{
    [Scene] StarBar bar;

    /// <summary>The catches of the turn.</summary>
    public int NumberStarActive { get; set; }

    /// <summary>Its words.</summary>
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
