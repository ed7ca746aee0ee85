using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsPlayEffectStateData(bool IsPlayEffect);

public sealed record BEPS02FlyingOwlsPlayEffectStateObjectDependency(BEPS02OwlConfig OwlConfig);

/// <summary>Entered when an owl takes off for home, and again when it lands, which ends the repeats of its sounds.</summary>
public sealed class BEPS02FlyingOwlsPlayEffectState
    : GameState<BEPS02FlyingOwlsPlayEffectStateObjectDependency, BEPS02FlyingOwlsPlayEffectStateData>
{
    protected override Task Visit(BEPS02FlyingOwlsPlayEffectStateData data, CancellationToken visit)
    {
        if (data.IsPlayEffect && !IsPlayingEffect)
        {
            IsPlayingEffect = true;
            PlayEffectOwl(Scene.OwlConfig, visit);
        }

        return Task.CompletedTask;
    }
}
