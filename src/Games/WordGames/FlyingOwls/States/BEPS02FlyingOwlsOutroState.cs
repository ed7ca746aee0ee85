namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsOutroStateObjectDependency(Image BackgroundFadeOut);

public sealed class BEPS02FlyingOwlsOutroState : GameState<BEPS02FlyingOwlsOutroStateObjectDependency>
{
    const float DarkeningSeconds = 0.35f;

    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.BackgroundFadeOut.ColorTo(Color.Black, DarkeningSeconds).Eased(Ease.Linear).Await(visit);
        BEPS02HandleData.TriggerFinishState(BEPS02FlyingOwlsState.FinishGame);
    }
}
