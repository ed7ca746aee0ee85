namespace Pivran.Tests.Services;

using Pivran.Support.PermissionService;

public sealed class PermissionTests : IDisposable
{
    readonly Stage stage = new();
    readonly ScriptedPlatform platform = new();
    readonly List<bool> answers = [];
    readonly PermissionService service = new SceneObject("Permissions").Add<PermissionService>();

    public PermissionTests() => Permissions.Platform = platform;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_refusal_is_remembered_until_the_platform_grants()
    {
        Assert.Equal(AuthorizationStatus.NotDetermined, service.GetMicrophoneStatus());
        platform.Refuses = Permissions.RecordAudio;
        service.RequestMicrophonePermission(answers.Add);
        Assert.Equal([false], answers);
        Assert.Equal(AuthorizationStatus.Denied, service.GetMicrophoneStatus());

        platform.Granted.Add(Permissions.RecordAudio);
        Assert.Equal(AuthorizationStatus.Granted, service.GetMicrophoneStatus());
    }

    [Theory]
    [InlineData(true, 0.7, AuthorizationStatus.NotDetermined)]
    [InlineData(false, 2.7, AuthorizationStatus.Denied)]
    public void A_platform_that_cannot_be_asked_leaves_it_to_the_microphone(
        bool records, double seconds, AuthorizationStatus after)
    {
        platform.IsBroken = true;
        if (records)
            stage.Speak(Stage.Clip("hum", 1));
        service.RequestMicrophonePermission(answers.Add);
        stage.Until(() => answers.Count > 0);

        Assert.Equal([records], answers);
        Assert.Equal(seconds, Clock.Time, 0.06);
        Assert.Equal(after, service.GetMicrophoneStatus());
        Assert.False(Microphone.IsRecording);
    }

    [Theory]
    [InlineData(33, "", true, Permissions.ReadMediaImages)]
    [InlineData(29, "", true, Permissions.WriteExternalStorage, Permissions.ReadExternalStorage)]
    [InlineData(29, Permissions.WriteExternalStorage, false, Permissions.WriteExternalStorage)]
    public void The_photo_library_asks_what_the_api_level_needs_and_answers_once(
        int level, string refuses, bool allowed, params string[] asked)
    {
        (platform.ApiLevel, platform.Refuses) = (level, refuses);
        service.RequestPhotoLibraryAddPermission(answers.Add);

        Assert.Equal(asked, platform.Asked);
        Assert.Equal([allowed], answers);
        Assert.Equal(allowed ? AuthorizationStatus.Granted : AuthorizationStatus.NotDetermined,
            service.GetPhotoLibraryAddStatus());
        Assert.Equal(AuthorizationStatus.NotDetermined, service.GetMicrophoneStatus());
    }

    [Fact]
    public void The_general_settings_open_when_those_of_the_app_do_not()
    {
        service.OpenAppSettings();

        Assert.Equal(["system settings"], platform.Asked);
    }

    sealed class ScriptedPlatform : IPermissionPlatform
    {
        public int ApiLevel { get; set; }
        public bool IsBroken { get; set; }
        public string Refuses { get; set; } = "";
        public List<string> Granted { get; } = [];
        public List<string> Asked { get; } = [];

        public bool IsGranted(string permission) => IsBroken ? throw new NotSupportedException() : Granted.Contains(permission);

        public void Request(string permission, Action<PermissionAnswer> answer)
        {
            Asked.Add(IsBroken ? throw new NotSupportedException() : permission);
            if (permission != Refuses)
                Granted.Add(permission);
            answer(permission == Refuses ? PermissionAnswer.Denied : PermissionAnswer.Granted);
        }

        public void OpenAppSettings() => throw new NotSupportedException();

        public void OpenSystemSettings() => Asked.Add("system settings");
    }
}
