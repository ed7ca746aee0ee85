using Pivran.Support;

namespace Pivran.Testing;

public sealed partial class Stage
{
    /// <summary>Wakes a service host with every service, as the module's scene does.</summary>
    public SupportSystem StartServices() => new SceneObject(nameof(SupportSystem)).Add<SupportSystem>();
}
