using Pivran.Tracking;

namespace Pivran.Support.Tutoring;

public enum PopupLaunchAppType { None, Tutoring }

/// <summary>The host's banner for its tutoring, with one button. Whoever opened it decides where that leads.</summary>
public sealed class PopupTutoring : PopupBase
{
    public const string BannerKey = "banner_sprite", CtaKey = "cta", ConfirmButtonName = "Tutoring";

    [Scene] TrackableButton closeButton, confirmButton;
    [Scene] Text textButton;
    [Scene] Image bannerImage;

    protected override void OnWake()
    {
        closeButton.OnClick += Close;
        confirmButton.OnClick += Confirm;
    }

    protected override void OnStart()
    {
        if (GetData<Sprite>(BannerKey) is not { } banner)
        {
            Close();
            return;
        }

        bannerImage.Sprite = banner;
        textButton.Value = GetData<string>(CtaKey) ?? "";
    }

    void Confirm()
    {
        Close();
        OnClickButton(ConfirmButtonName);
    }
}
