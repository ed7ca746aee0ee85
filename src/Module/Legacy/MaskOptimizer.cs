namespace Pivran.Manager.Home;

/// <summary>On a slow device, cuts along the rectangle in place of its object's shaped or soft mask, or not at all.</summary>
public sealed class MaskOptimizer : Component
{
    const string Tag = "[MaskOptimizer]";

    static readonly TaggedLog log = new(Tag);

    [Scene] bool replaceWithRectClip = true;
    [Scene] bool onlyOnMasstelDevices = true;

    protected override void OnWake()
    {
        if (onlyOnMasstelDevices && !MasstelDevice.Detect(Tag))
            return;

        Optimize(Owner.Get<Mask>());
        Optimize(Owner.Get<SoftMask>());
    }

    void Optimize(Clip? mask)
    {
        if (mask is null)
            return;

        var kind = mask.GetType().Name;
        if (!replaceWithRectClip)
        {
            log.Info($"Disabled {kind} on {Owner.Name}");
        }
        else if (Owner.Get<RectMask>() is { } clip)
        {
            clip.Enabled = true;
            log.Info($"{Owner.Name} already has a rectangular clip, disabled its {kind}");
        }
        else
        {
            Owner.Add<RectMask>().Enabled = mask.Enabled;
            log.Info($"Replaced {kind} on {Owner.Name} with a rectangular clip for this device");
        }

        mask.Enabled = false;
    }
}
