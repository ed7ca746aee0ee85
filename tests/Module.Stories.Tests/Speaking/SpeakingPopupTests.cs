using Pivran.Course;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.User;

namespace Pivran.Manager.Story.Tests;

public sealed class SpeakingPopupTests : IDisposable, IPermissionPlatform
{
    readonly Stage stage = new();
    readonly List<string> happened = [];

    public SpeakingPopupTests()
    {
        stage.StartServices();
        Permissions.Platform = this;
        Gallery.ShareSheet = path => happened.Add($"share:{path}");
    }

    int IPermissionPlatform.ApiLevel => 0;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(typeof(PopupSpeakingModeSelection), "NormalSpeakingButton", "closed Normal")]
    [InlineData(typeof(PopupSpeakingModeSelection), "SpeakingWithNarrationButton", "closed SpeakingWithNarration")]
    [InlineData(typeof(PopupSpeakingModeSelection), "SpeakingWithoutNarrationButton", "closed SpeakingWithoutNarration")]
    [InlineData(typeof(PopupSpeakingModeSelection), "CloseButton", "closed")]
    [InlineData(typeof(PopupNotMeetRequirements), "ConfirmButton", "closed Confirm")]
    [InlineData(typeof(PopupNotMeetRequirements), "ContinueButton", "closed Continue")]
    [InlineData(typeof(PopupNotMeetRequirements), "CloseButton", "closed")]
    [InlineData(typeof(PopupNotEnoughRam), "ConfirmButton", "closed")]
    [InlineData(typeof(PopupNotEnoughStorageSpace), "CloseButton", "closed")]
    [InlineData(typeof(PopupAddToPhotoPermission), "OpenSettingButton", "settings closed")]
    [InlineData(typeof(PopupMicroPermission), "OpenSettingButton", "settings closed")]
    [InlineData(typeof(PopupMicroPermission), "CloseButton", "closed Close")]
    [InlineData(typeof(PopupReadingIncompleteWarning), "ReadAgainButton", "closed ReadAgain")]
    [InlineData(typeof(PopupReadingIncompleteWarning), "CloseButton", "closed Close")]
    [InlineData(typeof(PopupRecordingSaved), "DenyButton", "closed Deny")]
    [InlineData(typeof(PopupRecordingSaved), "OkButton", "closed Ok")]
    [InlineData(typeof(PopupRecordingSaved), "CloseButton", "closed")]
    [InlineData(typeof(PopupRecordingSaved), "ConfirmButton", "closed Confirm")]
    [InlineData(typeof(PopupRecordingSaved), "ConfirmButton", "closed Confirm share:film.mp4", "film.mp4")]
    public void A_button_closes_its_popup_and_reports(Type popup, string button, string expected, string? film = null)
    {
        PopupHelper.Instance.ShowPopup(popup, film is null ? [] : new() { ["RecordingPath"] = film },
            onClosed: () => happened.Add("closed"), onClickButton: happened.Add);

        stage.TapWhenThere(button);

        Assert.Equal(expected, string.Join(' ', happened));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_warning_calls_the_child_by_name_in_every_language()
    {
        UserData.Profile.Name = "Linh";
        var message = stage.Open(nameof(PopupReadingIncompleteWarning)).Find("Message")!.Require<Text>();

        HashSet<string> texts = [];
        foreach (var language in new[] { "vi", "th", "en" })
        {
            Languages.Select(language);
            stage.Step();
            Assert.Contains("Linh", message.Value);
            Assert.True(texts.Add(message.Value));
        }
    }

    bool IPermissionPlatform.IsGranted(string permission) => false;

    void IPermissionPlatform.Request(string permission, Action<PermissionAnswer> answer) => happened.Add("request");

    void IPermissionPlatform.OpenAppSettings() => happened.Add("settings");

    void IPermissionPlatform.OpenSystemSettings() => happened.Add("system settings");
}
