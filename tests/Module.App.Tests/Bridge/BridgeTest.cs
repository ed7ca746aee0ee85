using Newtonsoft.Json;

namespace Pivran.Tests.Bridge;

/// <summary>The running services behind a host that answers only what the test makes it answer.</summary>
public abstract class BridgeTest : IDisposable
{
    protected readonly Stage stage = new();

    protected BridgeTest()
    {
        Host.Answers.Clear();
        stage.StartServices();
    }

    protected ScriptedHost Host => stage.Host;

    /// <summary>The payload of the module's last message, with single quotes for ease of writing.</summary>
    protected string LastPayload => Json(Host.Received[^1].payload);

    public void Dispose() => stage.Dispose();

    protected static string Json(object? value) => JsonConvert.SerializeObject(value).Replace('"', '\'');
}
