using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Desktop;
using Pivran.Support.NativeBridge;

namespace Pivran.Testing;

/// <summary>
/// The program as a family runs it, on the stage: the built-in host, packed assets, and the real server with the library.
/// Speak as the host with <c>Host.Line.Send</c>; naming <c>Stage.Host</c> would put the scripted host in its place.
/// </summary>
public sealed class WholeProgram : IDisposable
{
    readonly TestServer? server;
    Session? session;

    /// <summary>Not started yet, so that a test can prepare the server or the <see cref="Family"/>.</summary>
    /// <param name="ownServer">Whether the program starts its server's process, in place of <see cref="Server"/>.</param>
    /// <param name="withTours">Whether the children are still to be shown around the homes.</param>
    /// <param name="withFamily">Whether Mai and Niran have been entered; without them, the program first asks who is learning.</param>
    public WholeProgram(bool ownServer = false, bool withTours = false, bool withFamily = true)
    {
        server = ownServer ? null : TestServer.WithLibrary();
        Stage = new Stage();
        Stage.UsePackagedAssets();
        Family.Language = "en";
        if (withFamily)
        {
            Family.Keep(new(1, "Mai", 5, "portrait-girl"));
            Family.Keep(new(2, "Niran", 7, "portrait-boy"));
        }

        foreach (var child in Family.Children.Where(_ => !withTours))
            Stage.SkipTours(child.Id);
        Settings = new()
        {
            Server = server is null ? null : new(server.Address, TestServer.UserId, TestServer.Token),
            MediaFolder = TestServer.LibraryFolders.Media,
            OpenOutside = address =>
            {
                OpenedOutside.Add(address);
                return true;
            },
        };
    }

    public Stage Stage { get; }
    public Settings Settings { get; set; }
    public TestServer Server => server!;
    public Session Session => session!;
    public BuiltInHost Host => (BuiltInHost)Session.Host;

    /// <summary>Of both sides, since the last start.</summary>
    public List<NativeBridgeData> Messages { get; } = [];

    /// <summary>The addresses and folders that were handed to the system.</summary>
    public List<Uri> OpenedOutside { get; } = [];

    /// <summary>As the window's close button does. The next <see cref="Boot"/> finds the data folder as it is left now.</summary>
    public void CloseWindow() => Stage.Await(Session.TakeLeave());

    /// <summary>Started with an empty data folder, and run to the end of the boot.</summary>
    public static WholeProgram Booted(string destination = "home_story")
    {
        var program = new WholeProgram();
        Family.Destination = destination;
        program.Boot();
        return program;
    }

    /// <summary>Starts the program; one that runs is closed first, and its data folder kept.</summary>
    public void Start()
    {
        if (session is not null)
        {
            session.Dispose();
            Stage.Restart();
            Messages.Clear();
        }

        session = new(Settings);
        session.Open();
        (session.Host as BuiltInHost)?.Line.Passed += Messages.Add;
    }

    public void Boot()
    {
        Start();
        ExpectBooted();
    }

    public void ExpectBooted() =>
        Stage.Until(() => StaticStorage.DeepLinkStorage.IsSystemInitialized, what: "the end of the boot");

    /// <summary>Holds a button that is meant for grown-ups, once it is there.</summary>
    public void Hold(string name)
    {
        Stage.Until(() => Stage.CanTap(name));
        Stage.Press(name);
        Stage.Advance(LongPress.HoldSeconds + 0.1);
        Stage.Release();
    }

    /// <summary>The payloads of the messages of one type, oldest first; a reply has the type of its request.</summary>
    public List<JToken> Payloads(string type) =>
        [.. Messages.Where(message => message.type == type).Select(message => message.payload ?? JValue.CreateNull())];

    public void Dispose()
    {
        session?.Dispose();
        Stage.Dispose();
        server?.Dispose();
    }
}
