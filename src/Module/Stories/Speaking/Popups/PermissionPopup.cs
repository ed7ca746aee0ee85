using Pivran.Support;
using Pivran.Support.PermissionService;
using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>Says that a permission was refused, and leads to the settings where a grown-up can give it.</summary>
public abstract class PermissionPopup : AnsweringPopup
{
    [Scene] TrackableButton openSettingButton, closeButton;

    protected override void OnWake()
    {
        openSettingButton.OnClick += OpenSetting;
        closeButton.OnClick += OnCloseClick;
    }

    void OpenSetting()
    {
        SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService)?.OpenAppSettings();
        Close();
    }

    void OnCloseClick() => Answer("Close");
}
