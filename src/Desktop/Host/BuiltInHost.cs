using Pivran.Server;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>The app around the module, for a family at one computer. It tells the module things by messages alone.</summary>
public sealed partial class BuiltInHost(Func<Uri, bool> openOutside) : IDesktopHost
{
    readonly Func<Uri, bool> openOutside = openOutside;
    ServerWelcome? account;
    bool moduleListens, isOpen;

    public HostLine Line { get; } = new();

    public void SignIn(ServerWelcome account)
    {
        var hasMoved = this.account?.Address != account.Address;
        this.account = account;
        if (!isOpen)
            OpenModuleWhenReady();
        else if (hasMoved)
            Boot();
    }

    public void Dispose() => Line.Dispose();

    void OpenModuleWhenReady()
    {
        if (isOpen || !moduleListens || account is null)
            return;

        isOpen = true;
        Line.Send("tarnel_visible", new TarnelVisibleChangedRequest(true));
        Line.Send("open_tarnel", new OpenTarnelRequest(Family.Destination));
        Boot();
    }

    /// <summary>Naming the child makes the module boot, also when it is the same child.</summary>
    void Boot() =>
        Line.Send("change_profile", new ChangeProfileRequest(Family.Child.Id, Family.Child.Name, Family.Child.Portrait, null));
}
