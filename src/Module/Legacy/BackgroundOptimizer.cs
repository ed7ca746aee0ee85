namespace Pivran.Manager.Home;

/// <summary>Spares a slow device the drawing of decorations.</summary>
public sealed class BackgroundOptimizer : Component
{
    [Scene] bool forceOptimize;
    [Scene] List<Image> imageComponentsToDisable = [];

    protected override void OnWake()
    {
        if (forceOptimize || (OperatingSystem.IsAndroid() && MasstelDevice.Detect("[BackgroundOptimizer]")))
            imageComponentsToDisable.ForEach(image => image.Enabled = false);
    }
}
