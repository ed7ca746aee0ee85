using Pivran.Support.NativeBridge;

namespace Pivran.Course;

/// <summary>How a program starts the module, once it has set <c>ServerSettings</c> and <c>NativeAPI.Host</c>.</summary>
public static class ModuleScene
{
    public const string Address = "Module";

    /// <summary>
    /// Ends when the services run and the boot has begun. The boot asks the host for "get_config_content" and then waits for
    /// "change_profile"; at its end it goes to the destination of "open_tarnel".
    /// </summary>
    public static async Task Load()
    {
        SoundListenner.EnsureInScene();
        await Catalogue.Create(Address);
        AppLifecycleMediaPauser.Create();
    }
}
