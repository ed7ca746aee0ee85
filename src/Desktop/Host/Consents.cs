using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>What a grown-up has allowed. Requests become questions on the screen, and the answers stay between runs.</summary>
public sealed class Consents(HostScreen screen, Action openSettings) : IPermissionPlatform
{
    public const string Microphone = "microphone", Pictures = "pictures", Notifications = "notifications";

    readonly Dictionary<string, Task<bool>> questions = [];

    /// <summary>What a family is asked. This program sends no notifications, and only testers see the module ask for them.</summary>
    public static IReadOnlyList<string> FamilyTopics { get; } = [Microphone, Pictures];

    /// <summary>From this level on, the module asks for the pictures with one question instead of two.</summary>
    public int ApiLevel => 33;

    public static bool Allows(string topic) => Preferences.GetInt(Key(topic)) == 1;

    public static void Set(string topic, bool allowed) => Preferences.SetInt(Key(topic), allowed ? 1 : 0);

    public bool IsGranted(string permission) => Allows(TopicOf(permission));

    public void Request(string permission, Action<PermissionAnswer> answer)
    {
        Pass(TopicOf(permission)).Forget();

        async Task Pass(string topic)
        {
            await Wait.Frame();
            answer(await Ask(topic) ? PermissionAnswer.Granted : PermissionAnswer.Denied);
        }
    }

    /// <summary>Notifications are asked for once; after a no, only the settings can change it.</summary>
    public async Task<RequestNotificationPermissionResponse> Answer(RequestNotificationPermissionRequest request)
    {
        var canAsk = !Preferences.Has(Key(Notifications));
        if (request.check_only || Allows(Notifications))
            return new(Allows(Notifications), opened_settings: false, canAsk);
        if (canAsk)
            return new(await Ask(Notifications), opened_settings: false, can_ask: false);

        if (request.open_settings_if_blocked)
            openSettings();
        return new(granted: false, request.open_settings_if_blocked, can_ask: false);
    }

    public void OpenAppSettings() => openSettings();

    public void OpenSystemSettings() => openSettings();

    static string Key(string topic) => $"host_allows_{topic}";

    static string TopicOf(string permission) => permission switch
    {
        Permissions.RecordAudio => Microphone,
        Permissions.ReadMediaImages or Permissions.ReadExternalStorage or Permissions.WriteExternalStorage => Pictures,
        _ => throw new ArgumentException($"There is no permission \"{permission}\"."),
    };

    /// <summary>Whoever asks while the question is on the screen gets the same answer.</summary>
    async Task<bool> Ask(string topic)
    {
        if (Allows(topic))
            return true;

        if (!questions.TryGetValue(topic, out var question) || question.IsCompleted)
            questions[topic] = question = screen.Ask(topic);
        var allowed = await question;
        Set(topic, allowed);
        return allowed;
    }
}
