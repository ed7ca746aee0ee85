namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>One star for each catch of the turn.</summary>
public sealed class BERV08Stars : Component
{
    [Scene] StarBar bar;

    public int NumberStarActive { get; private set; }

    public int NumberJar { get; private set; }

    /// <summary>Hides the row until <see cref="SetUpUiStar"/>.</summary>
    public void Expect(int words, int catchesOfEach)
    {
        NumberJar = words;
        NumberStarActive = words * catchesOfEach;
        Owner.SetActive(false);
    }

    public void SetUpUiStar()
    {
        Owner.SetActive(true);
        bar.SetCount(NumberStarActive);
    }

    public void ActiveStar() => bar.Win(bar.WonCount);
}
