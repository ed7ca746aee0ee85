using System.Runtime;
using Pivran.Desktop;

Runtime.Start();
Log.Written += entry => (entry.Level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(entry.Text);

try
{
    return args switch
    {
        [] => RunWhole(),
        ["--scenes", .. var scene] => Browse(scene.FirstOrDefault()),
        ["--sheet", var skeleton, var png, .. var animations] => ContactSheet.Save(skeleton, png, animations) ? 0 : 1,
        _ => Refuse("It takes no arguments but --scenes [NAME] or --sheet SKELETON PNG [ANIMATIONS]."),
    };
}
catch (Exception failure) when (failure is DisplayException or FormatException or IOException or UnauthorizedAccessException)
{
    return Refuse(failure.Message);
}

static int RunWhole()
{
    var settings = Settings.Read(Environment.GetEnvironmentVariable);
    using var folder = DataFolderLock.Take(Folders.Persistent);
    if (folder is null)
        return Refuse("It is already open.");

    // The runtime notes what a start compiles, and at the next one compiles that ahead on another core.
    ProfileOptimization.SetProfileRoot(Folders.Persistent);
    ProfileOptimization.StartProfile("start.profile");

    using var session = new Session(settings);
    return RunWindow(session.Host.TakeLeave);
}

static int Browse(string? scene)
{
    // Trying scenes out leaves the family's data alone, and may go on beside the real program.
    Folders.Persistent = Path.Combine(Folders.Persistent, "Scenes");
    using var server = new BrowserServer();
    Pivran.Tools.SceneBrowser.Start(scene, server.Connect).Forget();
    return RunWindow();
}

static int RunWindow(Func<Task>? takeLeave = null)
{
    using var window = new Window("Pivran");
    using var speakers = Speakers.Open();
    window.Run(takeLeave);
    return 0;
}

static int Refuse(string reason)
{
    Console.Error.WriteLine($"Pivran cannot start. {reason}");
    return 1;
}
