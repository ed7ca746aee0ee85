using Pivran.Config;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.User;
using static Pivran.Support.SupportSystem;

namespace Pivran.Benchmarks;

/// <summary>As much of the module as installs courses and records progress, signed in as one child.</summary>
static class Learner
{
    public const int UserId = 1, ProfileId = 1;

    public static void Start(string server, string token)
    {
        Catalogue.Sources = new SourceFolder(SourceFolder.OfRepository()!);
        NativeAPI.Host = new AgreeableHost();
        ServerSettings.UseServer(server);

        var host = new SceneObject(nameof(SupportSystem), active: false);
        var services = host.Add<SupportSystem>();
        services.enableSelectedService = true;
        services.selectedServices =
            ServiceIDs.Database | ServiceIDs.APIService | ServiceIDs.DownloadService | ServiceIDs.NativeBridge;
        host.SetActive(true);
        UserData.Initialize(new(token, UserId, true, false), new(ProfileId, "An", ""), new() { DeviceId = 1 });
    }

    /// <summary>Says to every question that the family takes part in the reading streak.</summary>
    sealed class AgreeableHost : IHost
    {
        public bool? HasWindowFocus => true;

        public void Receive(string message)
        {
            if (BridgeJson.ReadEnvelope(message) is { response: true, id: { } id, type: { } type })
                NativeAPI.SendToTarnel(
                    BridgeJson.WriteEnvelope(id, type, response: false, new { is_cashback_participant = true }));
        }
    }
}
