namespace Pivran.Game.BuildingDemolition;

/// <summary>The dark between the title and the house.</summary>
public sealed class BackBlackController : Component
{
    [Scene] Image backBlack;

    public async Task Fade(float alpha, float seconds, CancellationToken cancel)
    {
        await backBlack.FadeTo(alpha, seconds).Await(cancel, OnCancel.KeepAndThrow);
        Owner.SetActive(alpha > 0);
    }
}
