using Pivran.Support;
using Ids = Pivran.Support.SupportSystem.ServiceIDs;

namespace Pivran.Tools;

/// <summary>The services that scenes need when they are opened alone: for speech, popups, toasts and stored progress.</summary>
public static class BrowserServices
{
    public static void Start()
    {
        if (SupportSystem.HasInstance) return;
        new SceneObject(nameof(SupportSystem)).Add(new SupportSystem
        {
            enableSelectedService = true,
            selectedServices = Ids.WebSocket | Ids.Microphone | Ids.Database | Ids.UpdateService | Ids.AddressableService
                | Ids.PopupService | Ids.NotificationService | Ids.NativeBridge,
        });
    }
}
