using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Loading;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge;

namespace Pivran.Desktop;

/// <summary>One run of the whole program but its window: server, host and module, started side by side.</summary>
public sealed class Session : IDisposable
{
    readonly Settings settings;

    /// <summary>Starts what needs no window: the server's process, and workers that read the first screens.</summary>
    public Session(Settings settings)
    {
        this.settings = settings;
        Server = settings.Server is null ? new(settings.MediaFolder) : null;
        SceneTypes.Prepare();
        Catalogue.DecodeAhead(LoadingScreenService.Address, ModuleScene.Address);
    }

    /// <summary>Null when the settings name another server.</summary>
    public ServerKeeper? Server { get; }

    /// <summary>There from <see cref="Open"/> on.</summary>
    public IDesktopHost Host { get; private set; }

    /// <summary>Starts host and module. Their first screens are drawn for the window that is open by now.</summary>
    public void Open()
    {
        Catalogue.Prepare(LoadingScreenService.Address).Forget();
        MediaFramework.Current = new FfmpegFramework();
        NativeAPI.Host = Host =
            settings.HostProgram is { } program ? new PipedHost(program) : new BuiltInHost(settings.OpenOutside);
        ServerSettings.ApiKey = settings.ApiKey;
        Run(settings.Server).Forget();
    }

    /// <summary>The window is closing. The host has the first word; then the module reports what the child is in the middle of.</summary>
    public async Task TakeLeave()
    {
        await Host.TakeLeave();
        World.Find<CourseFSMSystem>()?.Halt();
    }

    public void Dispose()
    {
        Host?.Dispose();
        Server?.Dispose();
    }

    async Task Run(ServerWelcome? otherServer)
    {
        NoteWhenDrawn("first picture").Forget();
        ProgramFiles.Check().Forget();
        await ModuleScene.Load();

        // The boot would show it only once the server listens.
        LoadingSceneHelper.Instance.Show();
        NoteWhenDrawn("loading screen", LoadingSceneHelper.Instance.IsVisible).Forget();
        if (otherServer is null)
            await Server!.Keep(Connect);
        else
            Connect(otherServer);
    }

    static async Task NoteWhenDrawn(string what, Func<bool>? isThere = null)
    {
        do await Wait.EndOfFrame();
        while (isThere?.Invoke() == false);
        Log.Info($"[Start] The {what} is drawn");
    }

    void Connect(ServerWelcome server)
    {
        ServerSettings.UseServer(server.Address);
        Host.SignIn(server);
    }
}
