using System.Runtime;
using Pivran.Desktop;

const string CannotStart = "Pivran cannot start.\nPivran không khởi động được.\nเปิดโปรแกรมไม่ได้";
const string IsOpen = """
    Pivran is already open.
    If you cannot find its window, restart the computer.

    Pivran đang mở rồi.
    Nếu không thấy cửa sổ, hãy khởi động lại máy tính.

    โปรแกรมเปิดอยู่แล้ว
    หากหาหน้าต่างไม่พบให้เริ่มคอมพิวเตอร์ใหม่
    """;

Runtime.Start();
if (Environment.GetEnvironmentVariable("PIVRAN_LOG") == "terminal")
    ProgramLog.ShowOnTerminal(LogLevel.Information);
else if (args is not [])
    ProgramLog.ShowOnTerminal(LogLevel.Warning);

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
    // A family has no terminal.
    var code = Refuse(failure.Message);
    if (args is [])
        MessageBox.Show("Pivran", $"{CannotStart}\n\n{failure.Message}");
    return code;
}

static int RunWhole()
{
    var settings = Settings.Read(Environment.GetEnvironmentVariable);
    using var folder = DataFolderLock.Take(Folders.Persistent, out var isOtherInFront);
    if (folder is null)
    {
        if (!isOtherInFront)
            MessageBox.Show("Pivran", IsOpen);
        return Refuse("It is already open.");
    }

    // The runtime notes what a start compiles, and at the next one compiles that ahead on another core.
    ProfileOptimization.SetProfileRoot(Folders.Persistent);
    ProfileOptimization.StartProfile("start.profile");

    using var log = new ProgramLog();
    using var session = new Session(settings);

    // The preferences are read while the display opens.
    var shape = Task.Run(KeptShape.Read);
    using (var window = new Window("Pivran", () => shape.Result))
    {
        window.ShapeChanged += KeptShape.Write;
        session.Open();
        Run(window, session.TakeLeave);
    }

    if (session.Host.Failure is not { } reason)
        return 0;

    Console.Error.WriteLine($"Pivran has stopped. {reason}");
    return 1;
}

static int Browse(string? scene)
{
    if (SourceFolder.OfRepository() is null)
        return Refuse("--scenes shows the scenes of the source folders, and there are none around this program.");

    // Trying scenes out leaves the family's data alone, and may go on beside the real program.
    Folders.Persistent = Path.Combine(Folders.Persistent, "Scenes");
    using var server = new BrowserServer();
    Pivran.Tools.SceneBrowser.Start(scene, server.Connect).Forget();
    using var window = new Window("Pivran");
    Run(window);
    return 0;
}

static void Run(Window window, Func<Task>? takeLeave = null)
{
    window.SetIcon(typeof(Session).Assembly.GetManifestResourceStream("icon.png")!);
    using var speakers = Speakers.Open();
    window.Run(takeLeave);
}

static int Refuse(string reason)
{
    Console.Error.WriteLine($"Pivran cannot start. {reason}");
    return 1;
}
