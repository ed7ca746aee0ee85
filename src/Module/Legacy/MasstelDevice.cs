namespace Pivran.Manager.Home;

/// <summary>A brand of devices that draws masks and large pictures too slowly.</summary>
static class MasstelDevice
{
    public static bool Detect(string logTag)
    {
        if (!$"{Device.Model} {Device.Name}".Contains("masstel", StringComparison.OrdinalIgnoreCase))
            return false;

        DebugPivran.Log(() => $"{logTag} Detected Masstel device: {Device.Model}");
        return true;
    }
}
