namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsClickStateEventData(BEPS02OwlDrag ObjectClick);

public sealed record BEPS02FlyingOwlsClickStateData(BEPS02FlyingOwlsClickStateEventData EventClickData);

public sealed record BEPS02FlyingOwlsClickStateObjectDependency(Perch Perch);

/// <summary>A seated owl says its word.</summary>
public sealed class BEPS02FlyingOwlsClickState : GameState<BEPS02FlyingOwlsClickStateObjectDependency, BEPS02FlyingOwlsClickStateData>
{
    protected override async Task Visit(BEPS02FlyingOwlsClickStateData data, CancellationToken visit)
    {
        var owl = data.EventClickData.ObjectClick;
        Scene.Perch.FadeShadowOwls();
        owl.SayWord().Forget();
        await Wait.While(() => owl.IsPlaying, visit);
        BEPS02HandleData.TriggerFinishState(BEPS02FlyingOwlsState.PlayGame);
    }
}
