using Pivran.Context;
using Pivran.Localization.SmartString;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.User;

namespace Pivran.UI.Lesson;

/// <summary>Invites the family to the host's look back at what the child has learnt. Two markets get it gift-wrapped.</summary>
public sealed class PopupLookBack : PopupBase
{
    static readonly TaggedLog log = new("[PopupLookBack]");

    [Scene] Button openLookBackButton1, openLookBackButton2, closeButton1, closeButton2;
    [Scene] SceneObject HasGiftPanel, HasNotGiftPanel;
    [Scene] LocalizedSmartString? descriptionLocalizedString;
    [Scene] Image? bannerImage;
    [Scene] Sprite bannerSpriteVN, bannerSpriteTH;

    protected override void OnWake()
    {
        openLookBackButton1.Clicked += OpenLookBack;
        openLookBackButton2.Clicked += OpenLookBack;
        closeButton1.Clicked += OnCloseClick;
        closeButton2.Clicked += OnCloseClick;

        var country = PivranStoryContext.CountryCode?.ToLowerInvariant();
        HasGiftPanel.SetActive(country is "vn" or "th");
        HasNotGiftPanel.SetActive(!HasGiftPanel.ActiveSelf);
        bannerImage?.Sprite = country == "th" ? bannerSpriteTH : bannerSpriteVN;

        descriptionLocalizedString?.SetArguments(new() { ["name"] = UserData.ProfileName });
        descriptionLocalizedString?.AddEventStringChanged();
    }

    protected override void OnDestroy() => descriptionLocalizedString?.RemoveEventStringChanged();

    void OpenLookBack()
    {
        FlutterHelper.Instance.SendToNative("show_look_back", null);
        log.Info("Sent show_look_back to the host");
        Close();
    }

    void OnCloseClick()
    {
        Close();
        OnClickButton("Close");
    }
}
