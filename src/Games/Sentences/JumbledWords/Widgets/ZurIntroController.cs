namespace Pivran.Game.JumbledWords;

/// <summary>Zur, who is shown only while he bounds across.</summary>
public sealed class ZurIntroController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] string animIntro;

    public async Task AnimZurJump(CancellationToken cancel)
    {
        animZur.Reinitialize();
        animZur.Owner.SetActive(true);
        await animZur.Perform(animIntro, cancel);
        animZur.Owner.SetActive(false);
    }
}
