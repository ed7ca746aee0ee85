using Pivran.Localization.SmartString;
using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Manager.Home.Downloaded;

/// <param name="LessonType">"story" or "audiobook".</param>
public sealed record PopupDeleteData(string LessonType);

/// <summary>Asks before a whole tab of downloads is deleted.</summary>
public sealed class PopupDeleteAllDowloadedItems : PopupBase
{
    public const string STORY_DELETE_ALL_TITLE = "tarnel.home.downloaded_screen.popup.story.delete_all_title";
    public const string AUDIOBOOK_DELETE_ALL_TITLE = "tarnel.home.downloaded_screen.popup.audiobook.delete_all_title";
    public const string DeleteButtonName = "delete";

    [Scene] LocalizedSmartString titleLocalizedString;
    [Scene] TrackableButton closeButton, deleteButton, cancelButton;

    public override string ScreenKey => "tarnel_popup_delete_all_downloaded_items";

    protected override void OnWake()
    {
        closeButton.OnClick += OnCloseButtonClick;
        cancelButton.OnClick += OnCancelButtonClick;
        deleteButton.OnClick += OnDeleteButtonClick;
    }

    protected override void OnStart()
    {
        var lessonType = GetData<PopupDeleteData>(nameof(PopupDeleteData))?.LessonType;
        if (lessonType is "story" or "audiobook")
            titleLocalizedString.SetLocalizedKey(lessonType == "story" ? STORY_DELETE_ALL_TITLE : AUDIOBOOK_DELETE_ALL_TITLE);
        titleLocalizedString.AddEventStringChanged();
    }

    protected override void OnDestroy() => titleLocalizedString.RemoveEventStringChanged();

    void OnCloseButtonClick() => Close();

    void OnCancelButtonClick() => Close();

    void OnDeleteButtonClick()
    {
        OnClickButton(DeleteButtonName);
        Close();
    }
}
