using Pivran.Server;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>The app around the module, for a family at one computer. It tells the module things by messages alone.</summary>
public sealed partial class BuiltInHost : IDesktopHost
{
    /// <summary>One for a message to arrive, one that the module lets pass, and one in which it writes.</summary>
    const int FramesToRecord = 3;

    static readonly TaggedLog log = new("[Host]");

    readonly Func<Uri, bool> openOutside;
    readonly HostScreen screen;
    readonly Consents consents;
    ServerWelcome? account;
    bool moduleListens;

    /// <summary>Null until the module is ready to be opened.</summary>
    Task? opening;

    public BuiltInHost(Func<Uri, bool> openOutside, bool forTesters)
    {
        this.openOutside = openOutside;
        ForTesters = forTesters;
        screen = new(Line);
        Permissions.Platform = consents = new(screen, OfferSettings);
        Gallery.ShareSheet = film => OfferToOpen(Path.GetDirectoryName(film)!).Forget();

        // What shows before the boot has asked for the language is in the right one already.
        Languages.Select(Family.Language);
    }

    public HostLine Line { get; } = new();

    /// <summary>The grown-ups' page shows the testers' row.</summary>
    public bool ForTesters { get; }

    public void SignIn(ServerWelcome account)
    {
        var hasMoved = this.account?.Address != account.Address;
        this.account = account;
        if (opening is null)
            OpenModuleWhenReady();
        else if (hasMoved && opening.IsCompleted)
            BootAfterListening().Forget();
    }

    public void Choose(Child child)
    {
        if (child.Id == Family.Child.Id)
            return;

        Family.Child = child;
        Boot();
    }

    public void ChooseLanguage(string code)
    {
        if (code == Family.Language)
            return;

        Family.Language = code;
        Line.Send("update_language", new UpdateLanguageRequest(code));

        // The country goes with the language, and the module asks for it only in a boot.
        Boot();
    }

    /// <summary>Asks for name and age, also of a newcomer. The module sorts its shelves by the level only when it boots.</summary>
    public async Task EditChild(Child child)
    {
        var form = await screen.Show<HostChildForm>(form => form.Begin(child, isFirst: false));
        if (!form.WasAccepted)
            return;

        Keep(form.Child);
        if (child.Id == Family.Child.Id && child.FirstLevel != form.Child.FirstLevel)
            Boot();
    }

    /// <summary>Also tells the module, if this is the child who plays.</summary>
    public void Keep(Child child)
    {
        Family.Keep(child);
        if (child.Id == Family.Child.Id)
            Line.Send("update_profile", new UpdateProfileRequest(child.Id, child.Name, child.Portrait, child.Age, Family.Since));
    }

    public void Turn(FamilySwitch feature, bool isOn)
    {
        feature.IsOn = isOn;
        feature.Announce?.Invoke(Line, isOn);
        Boot();
    }

    /// <summary>The module is told even when some files stay, so that it counts on none of them.</summary>
    public async Task DeleteDownloads()
    {
        if (!await screen.Ask("delete_downloads"))
            return;

        var isGone = await Worker.Run(DownloadFolders.Delete);
        Line.Send("deleted_data");
        await screen.Tell(isGone ? "deleted" : "not_deleted");
    }

    public async Task GoTo(string destination)
    {
        // The next start is for playing, not for tidying up.
        if (destination != Family.Downloads)
            Family.Destination = destination;

        // The module would leave a boot half done.
        await Wait.While(() => screen.IsBooting);
        Line.Send("open_tarnel", new OpenTarnelRequest(destination));
    }

    public void OpenPanel() => screen.ShowOnce<HostPanel>(panel => panel.Begin(this));

    /// <summary>The module's way to the grown-ups' page. A child taps it too, so it asks for the long press of the cogwheel.</summary>
    public void OfferSettings()
    {
        if (!screen.IsShowing<HostDialog>() && !screen.IsShowing<HostSettings>())
            screen.ShowAfter<HostSettings>("grown_ups", settings => settings.Begin(this)).Forget();
    }

    public void OpenSettings() => screen.ShowOnce<HostSettings>(settings => settings.Begin(this));

    public void OpenFolder(string path) =>
        OpenOutside(new UriBuilder(Uri.UriSchemeFile, "") { Path = Directory.CreateDirectory(path).FullName }.Uri);

    /// <summary>The module records the audio books that were heard only once their player has been closed.</summary>
    public async Task TakeLeave()
    {
        if (World.Find<AudioBookPlayer>() is not { } player)
            return;

        player.Close();
        for (var frame = 0; frame < FramesToRecord; frame++)
            await Wait.Frame();
    }

    public void Dispose() => Line.Dispose();

    void OpenOutside(Uri address)
    {
        if (!openOutside(address))
            screen.Tell("not_opened", address.IsFile ? address.LocalPath : address.GetLeftPart(UriPartial.Path)).Forget();
    }

    /// <summary>Pages in the browser are for grown-ups.</summary>
    async Task OfferPage(Uri address)
    {
        if (await screen.Ask("web_page", address.GetLeftPart(UriPartial.Path)))
            OpenOutside(address);
    }

    void OpenModuleWhenReady()
    {
        if (opening is null && moduleListens && account is not null)
            (opening = OpenModule()).Forget();
    }

    /// <summary>The very first start asks who is learning, before anybody is greeted.</summary>
    async Task OpenModule()
    {
        if (Family.Children is [])
            Family.Keep((await screen.Show<HostChildForm>(form => form.Begin(Family.Newcomer, isFirst: true))).Child);

        Line.Send("tarnel_visible", new TarnelVisibleChangedRequest(true));
        Line.Send("open_tarnel", new OpenTarnelRequest(Family.Destination));
        AnnounceSamples();
        Boot();
        AppStatusReporter.Start(Line, screen);
        screen.AddCorner(OpenPanel).Forget();
        screen.AddAudioBookBackdrop().Forget();
    }

    /// <summary>A boot under the open player would lose the books that were heard, and leave its requests unanswered.</summary>
    async Task BootAfterListening()
    {
        await TakeLeave();
        AnnounceSamples();
        Boot();
    }

    /// <summary>The module never asks for these, and the banner's address moves with the server.</summary>
    void AnnounceSamples()
    {
        foreach (var sample in new[] { FamilySwitch.Tutoring, FamilySwitch.Email }.Where(feature => feature.IsOn))
            sample.Announce?.Invoke(Line, true);
    }

    /// <summary>Naming the child makes the module boot, also when it is the same child.</summary>
    void Boot() => Line.Send("change_profile", new ChangeProfileRequest(
        Family.Child.Id, Family.Child.Name, Family.Child.Portrait, (int)Family.Child.FirstLevel));
}
