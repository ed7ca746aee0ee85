using Pivran.Support;

namespace Pivran.Manager.Story.Shared;

/// <summary>Says that the device is short of something. Both buttons only close it.</summary>
public abstract class ShortagePopup : PopupBase
{
    [Scene] Button closeButton, confirmButton;

    protected override void OnWake()
    {
        closeButton.Clicked += Close;
        confirmButton.Clicked += Close;
    }
}

public sealed class PopupNotEnoughRam : ShortagePopup;

public sealed class PopupNotEnoughStorageSpace : ShortagePopup;
