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
    static readonly TaggedLog log = new("[Start]");

    readonly Settings settings;
    readonly TaskCompletionSource window = new();

    /// <summary>Starts what needs no window: the server's process, and workers that read the first screens.</summary>
    public Session(Settings settings)
    {
        this.settings = settings;
        Server = settings.Server is null ? new(settings.MediaFolder) : null;
        SceneTypes.Prepare();
        Task.Run(PrepareScreens).Forget();
    }

    /// <summary>Null when the settings name another server.</summary>
    public ServerKeeper? Server { get; }

    /// <summary>There from <see cref="Open"/> on.</summary>
    public IDesktopHost Host { get; private set; }

    /// <summary>Starts host and module. Their first screens are drawn for the window that is open by now.</summary>
    public void Open()
    {
        window.SetResult();
        MediaFramework.Current = new FfmpegFramework();
        NativeAPI.Host = Host =
            settings.HostProgram is { } program ? new PipedHost(program) : new BuiltInHost(settings.OpenOutside, settings.ForTesters);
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
        try
        {
            // The boot would show it only once the server listens. Its service is a part of the module, and takes it over.
            await Catalogue.Create(LoadingScreenService.Address);
            NoteWhenDrawn("loading screen").Forget();
        }
        finally
        {
            ProgramFiles.Check().Forget();
        }

        // It must end before the module is connected and reads what it has kept. Begun earlier, it would delay the first picture.
        var leftovers = otherServer is null ? Worker.Run(new VersionLeftovers(settings.MediaFolder).Discard) : Task.CompletedTask;
        await Task.WhenAll(leftovers, ModuleScene.Load());
        if (otherServer is null)
            await Server!.Keep(Connect);
        else
            Connect(otherServer);
    }

    async Task PrepareScreens()
    {
        await Catalogue.Prepare(LoadingScreenService.Address, window.Task);
        await Catalogue.Prepare(ModuleScene.Address, window.Task);
    }

    static async Task NoteWhenDrawn(string what)
    {
        await Wait.EndOfFrame();
        log.Info($"The {what} is drawn");
    }

    void Connect(ServerWelcome server)
    {
        ServerSettings.UseServer(server.Address);
        Host.SignIn(server);
    }
}
