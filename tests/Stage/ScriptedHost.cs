using Newtonsoft.Json.Linq;
using Pivran.Support.NativeBridge;

namespace Pivran.Testing;

/// <summary>A host for tests, behind the real wire: it keeps all that the module sends, and answers from a table.</summary>
public sealed class ScriptedHost : IHost
{
    public const string Token = TestServer.Token, Email = "parent@example.test", ChildName = "Bảo Ngọc";
    public const int UserId = TestServer.UserId, ProfileId = 3, DeviceId = 11;

    int lastId;

    public ScriptedHost()
    {
        Answer("get_user", new { token = Token, user_id = UserId, bg_music_visible = true, email = Email });
        Answer(
            "get_profile", new { id = ProfileId, name = ChildName, avatar_path = "", child_age = 5, time_created = 1700000000 });
        Answer("get_config_content", new { });
        Answer("get_cashback_participant", new { is_cashback_participant = false });
        Answers["get_context"] = _ => Context;
        Answers["get_remote_config_value"] = request => RemoteConfig.TryGetValue((string)request!["key"]!, out var value)
            ? new { status = "success", value }
            : new { status = "error", error_message = "not set" };
    }

    /// <summary>The payload of the reply to each type of request. A type that is not listed gets no reply.</summary>
    public Dictionary<string, Func<JToken?, object?>> Answers { get; } = [];

    /// <summary>A key that is not listed is answered with an error, so the module takes its fallback.</summary>
    public Dictionary<string, object?> RemoteConfig { get; } =
        new() { ["home_ui_version"] = "v2", ["complete_story_percentage_threshold"] = "80" };

    public JObject Context { get; } = JObject.FromObject(new
    {
        deviceId = DeviceId,
        os = "linux",
        versionApp = "4.0.38",
        appId = 40,
        deviceType = "4",
        languageId = "en",
        isDebug = false,
        environment = "dev",
        deviceInfo = "stage",
        countryCode = "vn",
    });

    /// <summary>Every message of the module, as text and as read.</summary>
    public List<string> Texts { get; } = [];
    public List<NativeBridgeData> Received { get; } = [];

    public bool? HasWindowFocus { get; set; }

    public void Answer(string type, object? payload) => Answers[type] = _ => payload;

    /// <summary>The payloads of the module's messages of one type, oldest first.</summary>
    public List<JToken> Payloads(string type) =>
        [.. Received.Where(message => message.type == type).Select(message => message.payload ?? JValue.CreateNull())];

    /// <summary>The payloads of the analytics events of one name.</summary>
    public List<JToken> Events(string name) =>
        [.. Payloads("push_event").Where(payload => (string?)payload["event_name"] == name)];

    /// <summary>Sends a message, which arrives with the next frame. Returns its id.</summary>
    public string Send(string type, object? payload = null)
    {
        var id = $"host-{++lastId}";
        NativeAPI.SendToTarnel(BridgeJson.WriteEnvelope(id, type, response: false, payload));
        return id;
    }

    public void Reply(NativeBridgeData request, object? payload) =>
        NativeAPI.SendToTarnel(BridgeJson.WriteEnvelope(request.id!, request.type!, response: false, payload));

    void IHost.Receive(string message)
    {
        var envelope = BridgeJson.ReadEnvelope(message)!;
        Texts.Add(message);
        Received.Add(envelope);
        if (envelope.response && Answers.TryGetValue(envelope.type!, out var answer))
            Reply(envelope, answer(envelope.payload));
    }
}
